using System.Globalization;

namespace Brimoth.Engine;

/// <summary>
/// Numbers as the game's rules count on them. A cast cuts toward zero; what does not fit gives the lowest value, as it
/// did before casts began to saturate.
/// </summary>
public static class Num
{
    public static int ToInt(double value) => value is > int.MinValue - 1.0 and < int.MaxValue + 1.0 ? (int)value : int.MinValue;

    public static long ToLong(double value) => value is >= long.MinValue and < long.MaxValue ? (long)value : long.MinValue;

    /// <summary>At most 7 digits: the texts were written for that.</summary>
    public static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>At most 15 digits.</summary>
    public static string Text(double value) => value.ToString("G15", CultureInfo.InvariantCulture);
}
