namespace Brimoth;

/// <summary>The reward for the place in the group.</summary>
public sealed class GuildLeagueGroupRankingReward
{
    public int _guildId;
    public int _seasonSeq;
    public GuildLeagueGroupRanking? _ranking;
    public GuildLeagueGroup? _leagueGroup;
}
