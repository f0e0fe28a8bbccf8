namespace Brimoth.GameServer;

/// <summary>guilds.json: the made-up guilds.</summary>
public sealed class GuildLists
{
    public List<OtherGuild> Guilds { get; set; } = [];

    /// <summary>Players who apply to a guild that a real player leads, one a day.</summary>
    public List<int> Applicants { get; set; } = [];
}
