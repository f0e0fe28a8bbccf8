namespace Brimoth;

/// <summary>The two halves of the system's locale, as requests carry them.</summary>
public static class SystemLanguageHelper
{
    /// <summary>Such as "en".</summary>
    public static string GetSystemLanguage() => Part(0, "System Locale: ");

    /// <summary>Such as "GB"; empty when the system names none.</summary>
    public static string GetLocaleCountry() => Part(^1, "System Locale Country: ");

    private static string Part(Index index, string line)
    {
        var parts = App.Current.Device.Locale.Split('-', '_');
        var part = index.IsFromEnd && parts.Length < 2 ? "" : parts[index];
        Log.Normal(line + part);
        return part;
    }
}
