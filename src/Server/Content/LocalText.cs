using static Brimoth.SupportLanguage;

namespace Brimoth.GameServer;

/// <summary>A text with an entry for each language, of which English must be there.</summary>
public sealed class LocalText : Dictionary<Language, string>
{
    public string English => this.GetValueOrDefault(Language.English, "");

    public string In(Language language) => this.GetValueOrDefault(language, English);
}
