namespace Brimoth.GameServer;

/// <summary>The fights of one day in a guild's group, real and made up, as they stand at its end.</summary>
public sealed class LeagueDay(GuildBook book, GuildState guild, LeagueState state)
{
    /// <summary>The pre-season's opponent scores by the hour, and this is the last in which the league is open.</summary>
    private const int LastHour = 23;

    public List<DesignGuildBattleArea.Data> Areas { get; } = LeagueRules.GetAreas(LeagueRules.GetTier(state._group));

    public DesignGuildBattlePreSeasonList.Data PreSeasonRival
    {
        get
        {
            var rows = Call.Table<DesignGuildBattlePreSeasonList>()._data;
            return rows[state._day.DayNumber % rows.Count];
        }
    }

    /// <summary>The guild's opponent today; 0 when it has none.</summary>
    public int OpponentOf(int guildId) =>
        state._guildIds.ElementAtOrDefault(LeagueRules.FindPartner(state._guildIds.IndexOf(guildId) + 1, state._day.DayOfWeek) - 1);

    public IEnumerable<GuildLeagueUserScore> ScoresOf(int guildId) => Areas.SelectMany(area => ScoresOf(guildId, area.id));

    /// <summary>A draw is lost by both.</summary>
    public List<GuildLeagueAreaWinlose> ResultsOf(int guildId) => Areas.ConvertAll(area => new GuildLeagueAreaWinlose
    {
        _guildId = guildId,
        _leagueIdx = state._day.DayNumber,
        _areaDesignId = area.id,
        _isWin = SumOf(guildId, area.id) > SumAgainst(guildId, area.id) ? 1 : 0,
    });

    private double SumOf(int guildId, int areaId) => ScoresOf(guildId, areaId).Sum(static score => score._highScore);

    private double SumAgainst(int guildId, int areaId) =>
        state._group is null ? (double)PreSeasonRival.scorePerHour[areaId - 1] * LastHour : SumOf(OpponentOf(guildId), areaId);

    private IEnumerable<GuildLeagueUserScore> ScoresOf(int guildId, int areaId) => guildId == guild._guildId
        ? state._scores.Where(score => score._areaDesignId == areaId).Concat(ScoresOfMadeUpMembers(areaId))
        : LeagueRival.Find(guildId)?.Fight(state._day, areaId, state._par) ?? [];

    private IEnumerable<GuildLeagueUserScore> ScoresOfMadeUpMembers(int areaId) =>
        from member in guild._members
        where book.IsMadeUp(member._id)
        select MadeUpScores.Fight(guild._guildId, member._id, state._day, areaId, book.Profile(member._id)!.LeagueScore);
}
