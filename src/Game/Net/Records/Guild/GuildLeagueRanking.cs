namespace Brimoth;

/// <summary>A guild's standing in the league.</summary>
public sealed class GuildLeagueRanking
{
    public int _guildId;
    public long _leagueIdx;
    public int _seasonSeq;
    public double _ratingScore;
    public int _rank;
}
