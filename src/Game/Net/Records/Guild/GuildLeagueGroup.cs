namespace Brimoth;

/// <summary>A guild's place in the league.</summary>
public sealed class GuildLeagueGroup
{
    public int _guildId;
    public int _seasonSeq;
    public long _groupIdx;

    /// <summary>The guild's place in its group, from which the match plan makes the pairs.</summary>
    public int _order;
    public int _bigGroupIdx;
    public int _bigGroupRank;
    public int _bigGroupRankPercent;
}
