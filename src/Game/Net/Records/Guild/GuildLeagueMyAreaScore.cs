namespace Brimoth;

/// <summary>The player's best score in one area.</summary>
public sealed class GuildLeagueMyAreaScore
{
    public int _areaDesignId;
    public double _highScore;
    public DateTime _updateTime;
}
