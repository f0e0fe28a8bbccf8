namespace Brimoth.GameServer;

/// <summary>An account's league state, kept when the guild changes.</summary>
public sealed class LeaguePlayer
{
    /// <summary>The best score ever in each area, which a sweep repeats.</summary>
    public List<GuildLeagueMyAreaScore> _best = [];

    /// <summary>The grade reward of a fight is unclaimed.</summary>
    public bool _isFightDue;
}
