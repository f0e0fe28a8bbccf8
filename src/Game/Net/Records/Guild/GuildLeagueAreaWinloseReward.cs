namespace Brimoth;

/// <summary>The reward for the areas won.</summary>
public sealed class GuildLeagueAreaWinloseReward
{
    public int _guildId;
    public long _leagueIdx;
    public List<GuildLeagueAreaWinlose>? _areaWinloses;

    /// <summary>Absent before the first season.</summary>
    public GuildLeagueGroup? _leagueGroup;
}
