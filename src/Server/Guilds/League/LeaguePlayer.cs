namespace Brimoth.GameServer;

/// <summary>What an account keeps of the league, whichever guild it fights for.</summary>
public sealed class LeaguePlayer
{
    /// <summary>The best score ever in each area, which a sweep repeats.</summary>
    public List<GuildLeagueMyAreaScore> _best = [];

    /// <summary>A fight is still to be paid for.</summary>
    public bool _isFightDue;
}
