namespace Brimoth.GameServer;

/// <summary>guilds.json: the made-up guilds.</summary>
public sealed class GuildLists
{
    public List<OtherGuild> Guilds { get; set; } = [];

    /// <summary>Players who apply to a guild that a real player leads, one a day.</summary>
    public List<int> Applicants { get; set; } = [];

    /// <summary>Translates what a made-up guild says of itself; words of real players stay as they are.</summary>
    public string Translate(string text, SupportLanguage.Language language)
    {
        if (language != SupportLanguage.Language.Korean)
        {
            return text;
        }

        var korean = Guilds.Find(guild => guild.Introduction == text)?.KoreanIntroduction
            ?? Guilds.Find(guild => guild.Notice == text)?.KoreanNotice;
        return string.IsNullOrEmpty(korean) ? text : korean;
    }
}
