/*
 * Turns table cells, and pieces of lists in them, into .NET values with the invariant culture, so
 * a table reads alike whatever the machine's settings. The readers of numbers settle an absent
 * cell first and hand the rest to the parsers at the end, which throw a FormatException that
 * quotes the text. The two date readers take plain text and fall back to the caller's default
 * instead of throwing. Nothing is kept between calls.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>Parses the cell formats that all tables share. A malformed cell throws.</summary>
public static class UtilXml
{
    /// <summary>
    /// Allows blanks around the number and a leading sign, but no thousands separators: " -5 "
    /// reads, "1,000" doesn't.
    /// </summary>
    private const NumberStyles IntegerStyle = NumberStyles.Integer;
    private const NumberStyles DecimalStyle = IntegerStyle | NumberStyles.AllowDecimalPoint;
    private const NumberStyles RealStyle = DecimalStyle | NumberStyles.AllowExponent;

    public static string GetAttrVal_S(Cell cell) => cell.Text.ToString();

    /// <summary>
    /// Null means the cell is absent, an empty array that it is there without pieces. GetColor
    /// takes both for white.
    /// </summary>
    public static string[]? GetAttrVal_S_Split(Cell cell) => cell.IsAbsent ? null : Split(cell.Text.ToString());

    /// <summary>
    /// Only an absent cell gives the default. One that is present but empty goes to the parser and
    /// throws.
    /// </summary>
    public static int GetAttrVal_I(Cell cell, int absent) => cell.IsAbsent ? absent : ParseInteger<int>(cell.Text);

    public static long GetAttrVal_L(Cell cell) => cell.IsAbsent ? 0 : ParseInteger<long>(cell.Text);

    /// <summary>1 when absent.</summary>
    public static float GetAttrVal_F(Cell cell) => (float)GetAttrVal_D(cell);

    /// <summary>1 when absent.</summary>
    public static double GetAttrVal_D(Cell cell) => cell.IsAbsent ? 1 : ParseReal(cell.Text);

    /// <summary>"r,g,b" with 0 to 255 each; white when absent or empty.</summary>
    public static Color GetColor(Cell cell) => GetAttrVal_S_Split(cell) switch
    {
        null or [] => Color.White,
        [var red, var green, var blue, ..] => Util.GetColor(ParseInteger<int>(red), ParseInteger<int>(green), ParseInteger<int>(blue)),
        _ => throw new FormatException("a colour needs three numbers."),
    };

    /// <summary>Split at ",", empty pieces dropped, pieces not trimmed.</summary>
    public static string[] Split(string text) =>
        text.Length == 0 ? [] : text.Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Exactly "yyyy-MM-dd HH:mm"; anything else gives the default.</summary>
    public static DateTime GetAttrVal_DateTime(ReadOnlySpan<char> text, DateTime absent) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var value)
            ? value
            : absent;

    /// <summary>Exactly "HH:mm"; anything else gives the default.</summary>
    public static DateHour GetAttrVal_DateHour(ReadOnlySpan<char> text, DateHour absent) =>
        DateTime.TryParseExact(text, "HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var value)
            ? new DateHour(value)
            : absent;

    // ---- Numbers in a cell or in a piece of a list

    internal static T ParseInteger<T>(ReadOnlySpan<char> text) where T : struct, IBinaryInteger<T> =>
        T.TryParse(text, IntegerStyle, CultureInfo.InvariantCulture, out var number) ? number : throw Malformed(text, "an integer");

    /// <summary>Takes a fraction too. Midpoints round to even: "2.5" reads 2.</summary>
    internal static T ParseRounded<T>(ReadOnlySpan<char> text) where T : struct, IBinaryInteger<T>, IMinMaxValue<T>
    {
        // Whole numbers that fit T end here. A fraction, or a number too large for T, fails this
        // and goes on to decimal.
        if (T.TryParse(text, IntegerStyle, CultureInfo.InvariantCulture, out var integer))
        {
            return integer;
        }

        var rounded = decimal.Round(ParseDecimal(text));
        // The range is checked after rounding and before the conversion, which would otherwise
        // throw an OverflowException. For a byte, "255.4" becomes 255 and passes, while "255.5"
        // becomes 256 and is refused.
        return rounded >= decimal.CreateChecked(T.MinValue) && rounded <= decimal.CreateChecked(T.MaxValue)
            ? T.CreateChecked(rounded)
            : throw new FormatException($"\"{text}\" is out of range.");
    }

    /// <summary>
    /// Takes no exponent, so "1e3" is malformed here though ParseReal reads it as 1000.
    /// </summary>
    internal static decimal ParseDecimal(ReadOnlySpan<char> text) =>
        decimal.TryParse(text, DecimalStyle, CultureInfo.InvariantCulture, out var number) ? number : throw Malformed(text, "a number");

    internal static double ParseReal(ReadOnlySpan<char> text)
    {
        // TryParse reports success with infinity for a number as large as "1e999". The finite
        // check sends that on to the switch, where it is refused, because only the three spellings
        // there may give a value that isn't finite.
        if (double.TryParse(text, RealStyle, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number))
        {
            return number;
        }

        return text.Trim() switch
        {
            "INF" => double.PositiveInfinity,
            "-INF" => double.NegativeInfinity,
            "NaN" => double.NaN,
            _ => throw Malformed(text, "a number"),
        };
    }

    /// <summary>
    /// Returns the exception without throwing it, so that callers can write it in a throw
    /// expression.
    /// </summary>
    private static FormatException Malformed(ReadOnlySpan<char> text, string expected) => new($"\"{text}\" is not {expected}.");
}
