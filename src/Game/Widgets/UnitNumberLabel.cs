using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>Writes large whole numbers as a few leading digits and a unit word of the player's language.</summary>
public sealed class UnitNumberLabel : Component
{
    /// <summary>Longer amounts than the language has units for keep the largest one, with more leading digits.</summary>
    private const int MostDigits = 64;

    /// <summary>The relative error of a few steps in single precision.</summary>
    private const double FloatError = 1e-6;

    /// <summary>Combat power below it is written whole: a newcomer's gains would be lost in "1.6K".</summary>
    private const double LeastShortPower = 1e4;

    private DesignStandardTime.Data? _designStandardTime;

    public enum UnitStyle
    {
        /// <summary>Two groups, each with its unit.</summary>
        Normal,

        /// <summary>The leading group, a point and one digit.</summary>
        Dot,

        /// <summary>The same with two digits.</summary>
        TwoDigits,
    }

    private static DesignStandardTime.Data? LanguageRow => TableManager.Get<DesignStandardTime>()?.GetData(Option.GetLanguage());

    /// <summary>A billion, or the hundred million of languages that count in ten thousands.</summary>
    private static double LeastFinePower => LanguageRow is { } row && GroupSize(row) == 4 ? 1e8 : 1e9;

    public static string ConvertUnitText(long number) => ConvertUnitText(number.ToString(CultureInfo.InvariantCulture));

    public static string ConvertUnitText(string number) => Calc(LanguageRow, number, UnitStyle.Dot);

    public static string ConvertUnitText(decimal number) =>
        ConvertUnitText(decimal.Truncate(number).ToString("F0", CultureInfo.InvariantCulture));

    public static string ConvertUnitText(double number) => ConvertUnitText(Digits(number));

    /// <summary>Combat power is compared with what a stage asks for, and a single decimal of the largest units is too coarse for that.</summary>
    public static string ConvertPowerText(double power) => power < LeastShortPower
        ? Digits(power)
        : Calc(LanguageRow, Digits(power), power >= LeastFinePower ? UnitStyle.TwoDigits : UnitStyle.Dot);

    /// <summary>1.0 is 100 %.</summary>
    public static string ConvertUnitPercentText(double ratio)
    {
        var percent = Digits(ratio * 100);
        return LanguageRow is { } row && percent.Length > GroupSize(row)
            ? Calc(row, percent, UnitStyle.Dot) + "%"
            : ratio.ToString("0.##%", CultureInfo.InvariantCulture);
    }

    public static string Calc(DesignStandardTime.Data? row, string numberOrign, UnitStyle style)
    {
        var sign = numberOrign.StartsWith('-') ? "-" : "";
        var digits = numberOrign.AsSpan(sign.Length);
        if (row is null || GroupSize(row) is not (> 0 and var size) || digits.Length <= size)
        {
            return numberOrign;
        }

        var unit = Math.Min(((digits.Length - 1) / size) - 1, row._unitText.Count - 1);
        var leading = digits.Length - ((unit + 1) * size);
        var head = digits[..leading];
        var rest = digits[leading..];
        Span<char> text = stackalloc char[MostDigits];
        if (style != UnitStyle.Normal)
        {
            var decimals = rest[..(style == UnitStyle.Dot ? 1 : 2)];
            return string.Create(CultureInfo.InvariantCulture, text, $"{sign}{head}.{decimals}{Unit(unit)}");
        }

        var next = int.Parse(rest[..size], CultureInfo.InvariantCulture);
        return next == 0 ? $"{sign}{head}{Unit(unit)}"
            : unit == 0 ? $"{sign}{head}{Unit(unit)} {next}"
            : $"{sign}{head}{Unit(unit)} {next}{Unit(unit - 1)}";

        string Unit(int index) => Texts.Get(row._unitText[index]);
    }

    /// <summary>Chooses the language of <see cref="UpdateText"/>.</summary>
    public void Init(SupportLanguage.Language language) =>
        _designStandardTime = TableManager.Get<DesignStandardTime>()?.GetData(language);

    public void UpdateText(string numberString)
    {
        if (_designStandardTime is not null && Node.Get<UILabel>() is { } label)
        {
            label.Text = Calc(_designStandardTime, numberString, UnitStyle.Dot);
        }
    }

    private static int GroupSize(DesignStandardTime.Data row) =>
        row._unitNumber is [var first, ..] && row._unitMinNumber is [var least, ..] && row._unitText.Count > 0 ? first - least : 0;

    /// <summary>Fractions are cut off, but a whole number that floating-point steps have missed by a hair is written as itself.</summary>
    private static string Digits(double number)
    {
        if (!double.IsFinite(number))
        {
            return number.ToString(CultureInfo.InvariantCulture);
        }

        var nearest = Math.Round(number);
        var isMissed = Math.Abs(number - nearest) <= Math.Abs(nearest) * FloatError;
        return new BigInteger(isMissed ? nearest : number).ToString(CultureInfo.InvariantCulture);
    }
}
