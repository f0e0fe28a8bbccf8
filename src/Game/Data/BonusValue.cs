using System.Globalization;

namespace Brimoth;

/// <summary>
/// A bonus in a text. The format "gain" shows a factor by what it adds: 1.05 as "+5%", 0.9 as "-10%". Values above 100, or 100%,
/// have no decimals, unless they are asked for because two values would look alike.
/// </summary>
public readonly record struct BonusValue(decimal Value, bool IsExact = false) : IFormattable
{
    private const string GainFormat = "gain";
    private const string Percent = "#,0.##%";

    /// <summary>Keeps 15 significant digits, as texts show them.</summary>
    public static BonusValue Of(double value, bool isExact = false) => new((decimal)Math.Clamp(value, -7e28, 7e28), isExact);

    public string ToString(string? format, IFormatProvider? formatProvider)
    {
        var (value, shown) = format == GainFormat ? (Value - 1, $"+{Percent};-{Percent}") : (Value, format);
        var isPercent = shown?.Contains('%') == true;
        if (!IsExact && shown?.Contains('#') == true && Math.Abs(value) >= (isPercent ? 1 : 100))
        {
            value = Math.Round(value, isPercent ? 2 : 0);
        }

        return value.ToString(shown, CultureInfo.InvariantCulture);
    }

    public override string ToString() => ToString(null, null);
}
