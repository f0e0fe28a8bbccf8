/*
 * Runs a daily guild league against made-up opponents and pays for it. Handlers build a LeagueBook
 * per call; its constructor refuses the hours around midnight and closes the last day, so later
 * reads see settled state. Record stores fights in the account's LeagueDay, CloseDay turns a
 * finished day's scores into area results, and the two reward handlers mail the gifts and clear
 * what was due. Days are numbered, and the number also picks the opponent.
 */
namespace Brimoth.GameServer;

/// <summary>
/// A pre-season that never ends: each day the guild meets another made-up one, whose scores the game works out by the hour.
/// </summary>
public sealed class LeagueBook
{
    /// <summary>
    /// The season number put into the league info and rankings; days pass within it without
    /// changing it.
    /// </summary>
    private const int Season = 1;

    private readonly Call _call;
    private readonly GuildBook _guild;

    /// <summary>For members, while the league is open.</summary>
    public LeagueBook(Call call)
    {
        (_call, _guild, State) = (call, GuildBook.Of(call), call.Account.Get<LeagueDay>());
        // Minutes kept closed on each side of midnight, 10 when the config is missing.
        var hold = TimeSpan.FromMinutes(TableManager.Get<DesignGameConfig>()?.leagueMatchHoldTime ?? 10);
        // Both ends count as closed: with 10 minutes, 00:10 sharp and 23:50 sharp are refused and
        // 00:11 is open.
        if (call.Now.TimeOfDay <= hold || call.Now.TimeOfDay >= TimeSpan.FromDays(1) - hold)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_LEAGUE_CALC);
        }

        // Must follow the check on the hour, so that a refused call does not close the day.
        CloseDay();
    }

    /// <summary>
    /// The account's own object, not a copy: the reward handlers clear their dues by changing it.
    /// </summary>
    public LeagueDay State { get; }

    public int GuildId => _guild.Guild._guildId;

    /// <summary>One a day.</summary>
    private long Today => _call.Now.Date.Ticks / TimeSpan.TicksPerDay;

    /// <summary>
    /// Holds today's scores only, as the constructor has already closed older days. The update time
    /// is that of the call, not of the fight.
    /// </summary>
    public List<GuildLeagueUserScore> Scores =>
    [
        .. State._scores.Select(area => new GuildLeagueUserScore
        {
            _userId = _call.User._id,
            _guildId = GuildId,
            _leagueIdx = State._day,
            _areaDesignId = area.Key,
            _highScore = area.Value,
            _updateTime = _call.Now,
        }),
    ];

    /// <summary>
    /// The league number is the day number, so the previous league is simply one less. Both reward
    /// flags come from what State still owes.
    /// </summary>
    public GetGuildLeagueAck Describe() => new()
    {
        _guildId = GuildId,
        _leagueInfo = new()
        {
            _leagueIdx = Today,
            _prevLeagueIdx = Today - 1,
            _startTime = _call.Now.Date,
            _updateLeagueTime = _call.Now.Date,
            _dayOfWeek = (int)_call.Now.DayOfWeek,
            _dayIdx = Opponent(Today).day,
            _seasonSeq = Season,
        },
        _preLeagueInfo = new() { _seasonSeq = Season, _userScores = Scores },
        _IsRewardBattleReward = State._isFightDue,
        _IsRewardAreaWinlose = State._results.Count > 0,
        _areaWinloses = State._results,
        _myAreaScore = State._best,
        _ratingScore = new() { _updateTime = _call.Now },
    };

    /// <summary>Only the best fight of each area counts. A sweep repeats it.</summary>
    public void Record(int worldId, double score, bool isSweep)
    {
        // A world that belongs to no league area is refused before anything is stored.
        var area = Call.Table<DesignGuildBattleAreaPreSeason>().GetDataFromWorldId(worldId)?.id
            ?? throw new Refusal(Texts.StageClosed);
        // The best of all days, which CloseDay does not clear; State._scores holds today's.
        var best = State._best.Find(other => other._areaDesignId == area);
        // A sweep needs an earlier fight in the area. A fight needs a positive, finite score; NaN
        // fails both comparisons and is refused too.
        if (isSweep ? best is null : score is not (> 0 and < double.PositiveInfinity))
        {
            throw new Refusal(Texts.FightFirst);
        }

        if (best is null)
        {
            best = new() { _areaDesignId = area };
            State._best.Add(best);
        }

        // With a best of 500, a fight of 300 leaves the best at 500 and gives today 300; a sweep
        // then lifts today to 500.
        var reached = isSweep ? best._highScore : score;
        (best._highScore, best._updateTime) = (Math.Max(best._highScore, reached), _call.Now);
        State._scores[area] = Math.Max(State._scores.GetValueOrDefault(area), reached);
        State._isFightDue = true;
    }

    /// <summary>
    /// Orders the listed guilds and the player's own by total battle points, then numbers them from
    /// 1.
    /// </summary>
    public GetGuildLeagueRankingAck Ranking()
    {
        var guilds = _guild.List().ConvertAll(guild => new Guild
        {
            _guildId = guild._guildId,
            _Name = guild.Name,
            _MarkSpriteName = guild.MarkSpriteName,
            _TotalMemberBattlePoint = guild.TotalMemberBattlePoint_DECIMAL,
        });
        // The own guild is taken out and added again from the book, so it appears exactly once,
        // whether or not List included it.
        guilds.RemoveAll(guild => guild._guildId == GuildId);
        guilds.Add(new()
        {
            _guildId = GuildId,
            _Name = _guild.Guild._name,
            _MarkSpriteName = _guild.Guild._mark,
            _TotalMemberBattlePoint = _guild.Power,
        });
        // Highest first. Equal totals still get different ranks, and List.Sort does not promise
        // their order.
        guilds.Sort((a, b) => b._TotalMemberBattlePoint.CompareTo(a._TotalMemberBattlePoint));
        return new()
        {
            _guildId = GuildId,
            _guilds = guilds,
            _rankings = [.. guilds.Select((guild, i) => new GuildLeagueRanking
            {
                _guildId = guild._guildId,
                _leagueIdx = Today,
                _seasonSeq = Season,
                _rank = i + 1,
            })],
        };
    }

    /// <summary>
    /// Builds a new list on each read from the guild's members.
    /// </summary>
    public List<GuildLeagueUserInfo> Users => _guild.Members.ConvertAll(member => new GuildLeagueUserInfo
    {
        _userId = member.MemberID,
        _guildId = GuildId,
        _userName = member.Name,
        _userLevel = member.Level,
        _lastConnectTime = member.RecentlyLoggedInAt,
        _charId = member.DesignCharacterID,
        _battlePoint = member.BattlePoint_DECIMAL,
        _legendId = member.LegendID,
    });

    /// <summary>
    /// Depends on the day alone, so the opponent announced for a day is the one it is later judged
    /// against.
    /// </summary>
    private static DesignGuildBattlePreSeasonList.Data Opponent(long day)
    {
        var rows = Call.Table<DesignGuildBattlePreSeasonList>()._data;
        // Goes round the table: with 10 rows, day 23 meets row 3. The table must not be empty.
        return rows[(int)(day % rows.Count)];
    }

    /// <summary>A day with a fight has a result in every area.</summary>
    private void CloseDay()
    {
        if (State._day >= Today)
        {
            return;
        }

        // Without a fight, older results stay until they are taken; with one, the new results
        // replace them.
        if (State._scores.Count > 0)
        {
            // Uses the day being closed, not today. The hourly scores match the area table by
            // position, so both must keep the same order.
            var others = Opponent(State._day).scorePerHour;
            State._results =
            [
                .. Call.Table<DesignGuildBattleAreaPreSeason>()._data.Select((area, i) => new GuildLeagueAreaWinlose
                {
                    _guildId = GuildId,
                    _leagueIdx = State._day,
                    _areaDesignId = area.id,
                    _isWin = State._scores.GetValueOrDefault(area.id) > others[i] * 24.0 ? 1 : 0,
                }),
            ];
        }

        // Set even when there were no scores, so the next call today returns early. After several
        // days away, only the stored day is judged.
        State._day = Today;
        State._scores.Clear();
    }

    /// <summary>
    /// League state kept in the player's account between calls.
    /// </summary>
    public sealed class LeagueDay
    {
        /// <summary>
        /// The day number that _scores belong to. It starts at 0, so the first CloseDay only sets
        /// it.
        /// </summary>
        public long _day;

        /// <summary>The day's best, by area.</summary>
        public Dictionary<int, double> _scores = [];
        /// <summary>
        /// The best of all days, one entry for each area fought in; it also decides the fight
        /// reward.
        /// </summary>
        public List<GuildLeagueMyAreaScore> _best = [];

        /// <summary>A fight is still to be paid for.</summary>
        public bool _isFightDue;

        /// <summary>Of the last day with a fight, until they are paid.</summary>
        public List<GuildLeagueAreaWinlose> _results = [];
    }
}

public sealed class GetGuildLeague : Rule<GetGuildLeagueReq, GetGuildLeagueAck>
{
    protected override GetGuildLeagueAck Answer(Call call, GetGuildLeagueReq request) => new LeagueBook(call).Describe();
}

/// <summary>
/// Constructing the book settles the previous day first, so yesterday's scores do not show here.
/// </summary>
public sealed class GetGuildLeagueUserScore : Rule<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>
{
    protected override GetGuildLeagueUserScoreAck Answer(Call call, GetGuildLeagueUserScoreReq request)
    {
        var league = new LeagueBook(call);
        return new() { _guildId = league.GuildId, _userScores = league.Scores, _users = league.Users };
    }
}

public sealed class GetGuildLeagueRanking : Rule<GetGuildLeagueRankingReq, GetGuildLeagueRankingAck>
{
    protected override GetGuildLeagueRankingAck Answer(Call call, GetGuildLeagueRankingReq request) =>
        new LeagueBook(call).Ranking();
}

/// <summary>
/// Reads the same flag that the fight reward clears, so the two agree.
/// </summary>
public sealed class IsRewardGuildLeagueBattleReward
    : Rule<IsRewardGuildLeagueBattleRewardReq, IsRewardGuildLeagueBattleRewardAck>
{
    protected override IsRewardGuildLeagueBattleRewardAck Answer(Call call, IsRewardGuildLeagueBattleRewardReq request) =>
        new() { _IsRewardBattleReward = new LeagueBook(call).State._isFightDue };
}

/// <summary>
/// One payment covers the fights since the last one, however many there were.
/// </summary>
public sealed class RecvGuildLeagueBattleReward : Rule<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override RecvGuildLeagueBattleRewardAck Answer(Call call, RecvGuildLeagueBattleRewardReq request)
    {
        var league = new LeagueBook(call);
        // The highest over the areas, or 0 when there is none.
        var best = league.State._best.Select(area => area._highScore).DefaultIfEmpty().Max();
        if (!league.State._isFightDue || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(best) is not { } rank)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        // Cleared before mailing; the next claim is refused until Record sets it again.
        league.State._isFightDue = false;
        rank._rewardItem.ForEach(reward => call.Mail(reward._itemId, reward._count, rank._mailId));
        return new() { _rewardInfo = new() { _guildId = league.GuildId, _highScore = best, _designId = rank._id } };
    }
}

/// <summary>
/// Pays the results of the last day with a fight, each area by win or loss.
/// </summary>
public sealed class RecvGuildLeagueAreaWinloseReward
    : Rule<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>
{
    protected override RecvGuildLeagueAreaWinloseRewardAck Answer(Call call, RecvGuildLeagueAreaWinloseRewardReq request)
    {
        var league = new LeagueBook(call);
        var results = league.State._results;
        if (results.Count == 0)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        foreach (var result in results)
        {
            // An area no longer in the table is passed over, but its result still appears in the
            // answer.
            if (Call.Table<DesignGuildBattleAreaPreSeason>().GetData(result._areaDesignId) is { } area)
            {
                (result._isWin == 1 ? area._winRewards : area._loseRewards)
                    .ForEach(reward => call.Mail(reward._itemId, reward._count, area.mailId));
            }
        }

        // A new list, not Clear, because the answer below still uses the old one. Its first entry
        // speaks for the day, as CloseDay gives them all the same number.
        league.State._results = [];
        return new()
        {
            _rewardInfo = new() { _guildId = league.GuildId, _leagueIdx = results[0]._leagueIdx, _areaWinloses = results },
        };
    }
}
