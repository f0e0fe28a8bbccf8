using System.Globalization;

namespace Brimoth;

/// <summary>
/// The invariant culture with a format for counts: "{0:a skill|# skills}" gives the first form for 1, and for any other count
/// the second, with the count in place of "#".
/// </summary>
public sealed class PluralFormatter : IFormatProvider, ICustomFormatter
{
    public static PluralFormatter Instance { get; } = new();

    public object? GetFormat(Type? formatType) =>
        formatType == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider)
    {
        if (format?.Split('|') is not [var singular, var plural])
        {
            return Invariant(arg, format);
        }

        // The goals of missions pass their counts as texts.
        var count = Invariant(long.TryParse(arg as string, CultureInfo.InvariantCulture, out var number) ? number : arg, "N0");
        return (count == "1" ? singular : plural).Replace("#", count, StringComparison.Ordinal);
    }

    private static string Invariant(object? value, string? format) =>
        (value is IFormattable formattable ? formattable.ToString(format, CultureInfo.InvariantCulture) : value?.ToString()) ?? "";
}
