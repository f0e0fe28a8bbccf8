namespace Brimoth;

/// <summary>The reward for the place in the league.</summary>
public sealed class GuildLeagueRankingReward
{
    public int _guildId;
    public int _seasonSeq;
    public GuildLeagueRanking? _ranking;
    public int _totalGuildCount;
}
