namespace Brimoth;

/// <summary>The player's group in the regular season, by guild id.</summary>
public sealed class GuildRegularLeagueData
{
    public Dictionary<int, GuildLeagueGroup> _groups = [];
    public Dictionary<int, Guild> _guilds = [];

    /// <summary>By guild, then by user.</summary>
    public readonly Dictionary<int, Dictionary<int, GuildLeagueUserInfo>> _users = [];

    /// <summary>Absent without an opponent today.</summary>
    public GuildLeagueMatch? _match;

    /// <summary>Empty until the week's first day is counted.</summary>
    public List<GuildLeagueGroupRanking> _groupRankings = [];
    public Dictionary<int, List<GuildLeagueAreaWinlose>> _areaWinloses = [];

    /// <param name="info">Absent in the pre-season.</param>
    public void Init(GuildRegularLeague? info)
    {
        var league = info ?? new();
        _groups = league._groups.DistinctBy(static group => group._guildId).ToDictionary(static group => group._guildId);
        _guilds = league._guilds.OfType<Guild>().DistinctBy(static guild => guild._guildId).ToDictionary(static guild => guild._guildId);
        _areaWinloses = league._areaWinloses.GroupBy(static area => area._guildId)
            .ToDictionary(static guild => guild.Key, static guild => guild.ToList());
        (_match, _groupRankings) = (league._match, league._groupRankings);
        if (info is not null)
        {
            SetUserInfo(info._users);
        }
    }

    public void SetUserInfo(List<GuildLeagueUserInfo> users)
    {
        _users.Clear();
        foreach (var user in users)
        {
            _users.TryAdd(user._guildId, []);
            _users[user._guildId][user._userId] = user;
        }
    }
}
