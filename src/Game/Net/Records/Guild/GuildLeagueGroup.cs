namespace Brimoth;

/// <summary>A guild's place in the league.</summary>
public sealed class GuildLeagueGroup
{
    public int _guildId;
    public int _seasonSeq;
    public long _groupIdx;

    /// <summary>The match plan pairs by it.</summary>
    public int _order;
    public int _bigGroupIdx;
    public int _bigGroupRank;
    public int _bigGroupRankPercent;
}
