namespace Brimoth;

/// <summary>The regular season, as the player's group sees it.</summary>
public sealed class GuildRegularLeague
{
    public List<Guild> _guilds = [];
    public List<GuildLeagueUserInfo> _users = [];
    public List<GuildLeagueGroup> _groups = [];

    /// <summary>Absent without an opponent today.</summary>
    public GuildLeagueMatch? _match;
    public List<GuildLeagueGroupRanking> _groupRankings = [];
    public List<GuildLeagueUserScore> _userScores = [];
    public List<GuildLeagueAreaWinlose> _areaWinloses = [];
}
