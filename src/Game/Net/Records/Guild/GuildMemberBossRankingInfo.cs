namespace Brimoth;

/// <summary>A line of the guild's own boss ranking.</summary>
public sealed class GuildMemberBossRankingInfo
{
    public int Rank;
    public string Name = "";
    public double HighScore_DECIMAL;
    public int DesignCharacterID;
    public int LegendID;
}
