namespace Brimoth.GameServer;

/// <summary>An account's league state, kept when the guild changes.</summary>
public sealed class LeaguePlayer
{
    /// <summary>The best score ever in each area, which a sweep repeats.</summary>
    public List<GuildLeagueMyAreaScore> _best = [];

    /// <summary>What the last fights brought, against what <see cref="MadeUpScores"/> expect of that power; 0 before the first.</summary>
    public double _form;

    /// <summary>The fights and sweeps whose grade reward is unclaimed.</summary>
    public int _fightsDue;

    /// <summary>An earlier version owed at most one.</summary>
    public bool _isFightDue
    {
        get => false;
        set => _fightsDue += value ? 1 : 0;
    }
}
