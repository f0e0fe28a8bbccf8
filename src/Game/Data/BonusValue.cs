using System.Globalization;

namespace Brimoth;

/// <summary>
/// A bonus in a text. The format "gain" shows a factor by what it adds: 1.05 as "+5%", 0.9 as "-10%". Values above 100, or 100%,
/// have no decimals, unless they are asked for because two values would look alike.
/// </summary>
/// <remarks>
/// "of 0.01", or "gain of 0.01" for a factor, is for a bonus to what is a share itself. "+20%" would read as if it added 20 points, so
/// it shows what becomes of the share: "1% > 1.2%".
/// </remarks>
/// <param name="IsStep">A bonus beside its next step: of a share only the second figure is shown.</param>
public readonly record struct BonusValue(decimal Value, bool IsExact = false, bool IsStep = false) : IFormattable
{
    private const string GainFormat = "gain";
    private const string ShareFormat = "of ";
    private const string Percent = "#,0.##%";

    /// <summary>Keeps 15 significant digits, as texts show them.</summary>
    public static BonusValue Of(double value, bool isExact = false, bool isStep = false) =>
        new((decimal)Math.Clamp(value, -7e28, 7e28), isExact, isStep);

    public string ToString(string? format, IFormatProvider? formatProvider)
    {
        if (format?.Split(ShareFormat) is [var kind, var share])
        {
            return DescribeShare(decimal.Parse(share, CultureInfo.InvariantCulture), kind.Length > 0 ? Value : 1 + Value);
        }

        var (value, shown) = format == GainFormat ? (Value - 1, $"+{Percent};-{Percent}") : (Value, format);
        var isPercent = shown?.Contains('%') == true;
        if (!IsExact && shown?.Contains('#') == true && Math.Abs(value) >= (isPercent ? 1 : 100))
        {
            value = Math.Round(value, isPercent ? 2 : 0);
        }

        return value.ToString(shown, CultureInfo.InvariantCulture);
    }

    public override string ToString() => ToString(null, null);

    private string DescribeShare(decimal share, decimal factor)
    {
        var raised = (share * factor).ToString(IsExact ? "0.#####%" : "0.###%", CultureInfo.InvariantCulture);
        return IsStep ? raised : string.Create(CultureInfo.InvariantCulture, $"{share:0.##%} > {raised}");
    }
}
