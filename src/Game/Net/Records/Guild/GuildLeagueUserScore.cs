namespace Brimoth;

/// <summary>A member's best score in one area.</summary>
public sealed class GuildLeagueUserScore
{
    public int _userId;
    public int _guildId;
    public long _leagueIdx;
    public int _areaDesignId;
    public double _highScore;
    public DateTime _updateTime;
}
