/*
 * On start it turns the locale into a file suffix, loads that text from the folder and appends it
 * to the label. A dead label or missing text leaves everything as it was.
 */
namespace Brimoth;

/// <summary>Fills a label with the text of the player's region.</summary>
public sealed class TextList : Component
{
    /// <summary>
    /// Searched for anywhere in the upper-cased locale and before KR and JP, so de_CH matches by
    /// DE, while en_US matches nothing here and gets _eng.
    /// </summary>
    private static readonly string[] Europe =
    [
        "BE", "BG", "CZ", "DK", "DE", "EE", "IE", "GR", "ES", "FR", "HR", "IT", "CY", "LV", "LT", "LU", "HU", "MT", "NL",
        "AT", "PL", "PT", "RO", "SI", "SK", "FI", "SE",
    ];

    public UILabel? textList;
    public string folder = "";
    public string fname = "";

    /// <summary>A language counts like a country: es_US reads the European text.</summary>
    internal static string Suffix(string locale) => locale.ToUpperInvariant() switch
    {
        var l when Europe.Any(l.Contains) => "_eu",
        var l when l.Contains("KR") => "_kor",
        var l when l.Contains("JP") => "_jp",
        _ => "_eng",
    };

    protected override void OnStart()
    {
        var locale = SupportLanguageList.GetLocale();
        Log.NormalFormat("UI - LOCALE - {0}", locale.ToUpperInvariant());
        if (textList.Alive() && ResManager.GetText(folder, fname + Suffix(locale)) is { } text)
        {
            using var reader = new StreamReader(text.Open());
            // Adds to what the label already shows instead of replacing it.
            textList.Text += reader.ReadToEnd();
        }
    }
}
