namespace Brimoth;

/// <summary>A guild's result in one area.</summary>
public sealed class GuildLeagueAreaWinlose
{
    public int _guildId;
    public long _leagueIdx;
    public int _areaDesignId;

    /// <summary>1 for a win.</summary>
    public int _isWin;
}
