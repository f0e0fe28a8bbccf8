using static Brimoth.SupportLanguage;

namespace Brimoth.GameServer;

/// <summary>A text with an entry for each language, of which English must be there.</summary>
public sealed class LocalText : Dictionary<Language, string>
{
    public string English => this.GetValueOrDefault(Language.English, "");

    public string In(Language language) => this.GetValueOrDefault(language, English);

    /// <summary>Whether it reads like that in any language, in small or capital letters.</summary>
    public bool Is(string text) => Values.Any(own => own.Equals(text, StringComparison.OrdinalIgnoreCase));
}
