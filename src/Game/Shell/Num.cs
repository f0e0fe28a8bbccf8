using System.Globalization;

namespace Brimoth;

/// <summary>Conversions, saturating arithmetic and number formats for the game's rules.</summary>
public static class Num
{
    /// <summary>Truncates toward zero; whatever doesn't fit, infinities and NaN included, gives the minimum value.</summary>
    public static int ToInt(double value) => value is > int.MinValue - 1.0 and < int.MaxValue + 1.0 ? (int)value : int.MinValue;

    /// <inheritdoc cref="ToInt"/>
    public static long ToLong(double value) => value is >= long.MinValue and < 9223372036854775808.0 ? (long)value : long.MinValue;

    /// <summary>Saturates instead of overflowing: amounts grow without bound in late play.</summary>
    public static long Add(long a, long b) => b > 0 && a > long.MaxValue - b ? long.MaxValue : a + b;

    /// <inheritdoc cref="Add"/>
    public static long Multiply(long a, long b) => Math.BigMul(a, b, out var low) == low >> 63 ? low : long.MaxValue;

    /// <summary>Up to 7 digits, as texts on screens expect them.</summary>
    public static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>Up to 15 digits.</summary>
    public static string Text(double value) => value.ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>Keeps its places: 10.0 reads "10.0".</summary>
    public static string Text(decimal value) => value.ToString(CultureInfo.InvariantCulture);
}
