namespace Brimoth.GameServer;

/// <summary>guilds.json: the made-up guilds.</summary>
public sealed class GuildLists
{
    public List<OtherGuild> Guilds { get; set; } = [];

    /// <summary>Players who apply to a guild that a real player leads, one a day.</summary>
    public List<int> Applicants { get; set; } = [];

    /// <summary>Translates what a made-up guild calls itself and says; words of real players stay as they are.</summary>
    public string Translate(string text, SupportLanguage.Language language) =>
        Guilds.SelectMany(static guild => (LocalText[])[guild.Name, guild.Introduction, guild.Notice])
            .FirstOrDefault(own => own.English == text)?.In(language) ?? text;

    /// <summary>The name under which a guild is stored, from the one that a player reads or types.</summary>
    public string StoredName(string name) => Guilds.Find(guild => guild.Name.Is(name))?.Name.English ?? name;
}
