using System.Globalization;

namespace Brimoth;

/// <summary>Parses the cell formats that all tables share: lists, dates and hours.</summary>
public static class UtilXml
{
    /// <summary>Split at ",", empty pieces dropped, pieces not trimmed.</summary>
    public static string[] Split(string text) =>
        text.Length == 0 ? [] : text.Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Exactly "yyyy-MM-dd HH:mm"; anything else gives the default.</summary>
    public static DateTime GetAttrVal_DateTime(string text, DateTime absent) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var value)
            ? value
            : absent;

    /// <summary>Exactly "HH:mm"; anything else gives the default.</summary>
    public static DateHour GetAttrVal_DateHour(string text, DateHour absent) =>
        DateTime.TryParseExact(text, "HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var value)
            ? new DateHour(value)
            : absent;
}
