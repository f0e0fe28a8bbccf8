namespace Brimoth;

/// <summary>The two halves of the system's locale, as requests carry them.</summary>
public static class SystemLanguageHelper
{
    /// <summary>Such as "en".</summary>
    public static string GetSystemLanguage() => Logged("System Locale", LocaleParts[0]);

    /// <summary>Such as "GB"; empty when the system names none.</summary>
    public static string GetLocaleCountry() => Logged("System Locale Country", LocaleParts is [_, .., var country] ? country : "");

    private static string[] LocaleParts => App.Current.Device.Locale.Split('-', '_');

    private static string Logged(string label, string value)
    {
        Log.Normal($"{label}: {value}");
        return value;
    }
}
