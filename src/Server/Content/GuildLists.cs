namespace Brimoth.GameServer;

/// <summary>guilds.json: the made-up guilds.</summary>
public sealed class GuildLists
{
    public List<OtherGuild> Guilds { get; set; } = [];

    /// <summary>Players who apply to a guild that a real player leads, one a day.</summary>
    public List<int> Applicants { get; set; } = [];

    /// <summary>Translates what a made-up guild says of itself; words of real players stay as they are.</summary>
    public string Translate(string text, SupportLanguage.Language language) =>
        Guilds.SelectMany(static guild => (LocalText[])[guild.Introduction, guild.Notice])
            .FirstOrDefault(own => own.English == text)?.In(language) ?? text;
}
