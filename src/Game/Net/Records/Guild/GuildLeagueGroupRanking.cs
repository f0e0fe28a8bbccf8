namespace Brimoth;

/// <summary>A guild's standing in its group.</summary>
public sealed class GuildLeagueGroupRanking
{
    public int _guildId;
    public long _leagueIdx;
    public int _seasonSeq;
    public int _winScore;
    public double _totalScore;
    public int _rank;
}
