/*
 * Serves one call about the guild league: it shows the day, records fights and hands out what is
 * owed to the calling member. The constructor opens the guild for a change, refuses closed hours
 * and lets LeagueReferee count the ended days, so the rest can rely on a league state that exists.
 * That state belongs to the whole guild and is immutable: a change goes as a copy through the
 * State setter into the call's transaction. Personal bests and unpaid fights live in LeaguePlayer
 * on the account. The Take methods only strike a reward off and return it; LeaguePay does the
 * mailing.
 */
using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>The league from the calling member's point of view, with every day before today counted.</summary>
public sealed class LeagueBook
{
    private readonly Call _call;
    private readonly GuildBook _book;

    /// <summary>Refused outside a guild, and during the nightly pause.</summary>
    /// <param name="isFight">One that was played is reported, which may end a little later.</param>
    public LeagueBook(Call call, bool isFight = false)
    {
        (_call, _book) = (call, GuildBook.ToChange(call));
        if (!(isFight ? LeagueRules.TakesFights(call.Now) : LeagueRules.IsOpen(call.Now)))
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_LEAGUE_CALC);
        }

        // Must run before State is read: a guild that is new to the league gets its first state
        // here, and the getter takes it for granted.
        CatchUp(call, _book);
    }

    public int GuildId => _book.Guild._guildId;

    public LeaguePlayer Player => _call.Account.Get<LeaguePlayer>();

    /// <summary>Of both sides, as far as the day has come.</summary>
    public List<GuildLeagueUserScore> Scores
    {
        get
        {
            // The league's day can differ from the clock's date, so only the time of day is taken
            // from the clock. At 15:00, a made-up score stamped 18:00 on that day stays hidden.
            var (day, now) = (Today, State._day.ToDateTime(TimeOnly.FromDateTime(_call.Now)));
            return [.. day.ScoresOf(GuildId).Concat(day.ScoresOf(day.OpponentOf(GuildId))).Where(score => score._updateTime <= now)];
        }
    }

    public List<GuildLeagueUserInfo> Users =>
        [.. _book.Members.Select(Describe), .. LeagueRival.Find(Today.OpponentOf(GuildId))?.DescribeMembers(_call.Language) ?? []];

    private LeagueState State
    {
        get => _book.Guild._league!;
        set => _call.Guilds.Put(_book.Guild with { _league = value });
    }

    /// <summary>
    /// Built anew at each use, so it follows every change of State.
    /// </summary>
    private LeagueDay Today => new(_book, _book.Guild, State);

    private int Season => LeagueState.SeasonOf(State._day);

    /// <summary>Counts the days of the caller's guild that have ended since its league was last read.</summary>
    public static void CatchUp(Call call, GuildBook book)
    {
        var state = new LeagueReferee(call, book, book.Guild).CatchUp();
        // The referee returns the very same object when no day has ended; the guild is then not
        // marked as changed, and nothing is stored for it.
        if (!ReferenceEquals(state, book.Guild._league))
        {
            call.Guilds.Put(book.Guild with { _league = state });
        }
    }

    public GetGuildLeagueAck Describe()
    {
        // New dues are appended and the first match is found, so several unclaimed days show one
        // at a time, oldest first.
        var results = FindDue(State._areaDues)?._reward._areaWinloses;
        // The group is null during the pre-season, so exactly one of the two league infos is
        // filled.
        return new()
        {
            _guildId = GuildId,
            _leagueInfo = DescribeDay(),
            _preLeagueInfo = State._group is null ? new() { _seasonSeq = Season, _userScores = Scores } : null,
            _regularLeagueInfo = State._group is { } group ? DescribeGroup(group) : null,
            _IsRewardBattleReward = Player._fightsDue > 0,
            _IsRewardAreaWinlose = results is not null,
            _areaWinloses = results ?? [],
            _IsRewardGroupRanking = FindDue(State._groupDues) is not null,
            _IsRewardRanking = FindDue(State._rankingDues) is not null,
            _myAreaScore = Player._best,
            _ratingScore = new() { _ratingScore = State._rating, _updateTime = _call.Now },
        };
    }

    public GetGuildLeagueRankingAck Ranking()
    {
        var ladder = new LeagueLadder(_call, _book);
        return new() { _guildId = GuildId, _guilds = ladder.Guilds, _rankings = ladder.Rankings(State._day) };
    }

    /// <summary>Only the day's best fight in each area counts, but each is paid. A sweep repeats the best ever, whatever score it claims.</summary>
    /// <param name="sweeps">0 for a played fight.</param>
    public void Record(int worldId, double score, int sweeps = 0)
    {
        // Every refusal comes before the first change to Player or State.
        var areaId = Today.Areas.Find(area => area.worldId == worldId)?.id ?? throw new Refusal(Texts.StageClosed);
        var best = Player._best.Find(other => other._areaDesignId == areaId)?._highScore ?? 0;

        // Whole points, as the screens show them: sums and gaps of fractions would not add up.
        score = Math.Floor(sweeps > 0 ? best : score);
        // NaN fails both comparisons and is refused as well, and so is a fight of 0.7 points,
        // which was floored to 0. A sweep arrives with 0 when the area has no best yet.
        if (score is not (> 0 and < double.PositiveInfinity))
        {
            throw new Refusal(sweeps > 0 ? Texts.FightFirst : Texts.NoPoints);
        }

        Player._best.RemoveAll(other => other._areaDesignId == areaId);
        Player._best.Add(new() { _areaDesignId = areaId, _highScore = Math.Max(best, score), _updateTime = _call.Now });
        // A played fight has 0 sweeps but still counts as one; 5 sweeps add 5.
        Player._fightsDue += Math.Max(1, sweeps);
        // The ratio is 1 when the score equals what MadeUpScores gives for this power. From a form
        // of 1, a fight at half of that leads to 0.75. Sweeps enter once, however many they are.
        NoteForm(score / MadeUpScores.InLeague(_call.Account.Notes._power));
        RecordForGuild(areaId, score);
    }

    /// <summary>For developers: counts today's match at once, and begins the same day anew.</summary>
    public void CountNow(bool endsSeason) => State = new LeagueReferee(_call, _book, _book.Guild).Advance(State, State._day, endsSeason);

    public GuildLeagueAreaWinloseReward TakeAreaReward() =>
        Take(State._areaDues, left => State with { _areaDues = left });

    public GuildLeagueGroupRankingReward TakeGroupReward() =>
        Take(State._groupDues, left => State with { _groupDues = left });

    public GuildLeagueRankingReward TakeRankingReward() =>
        Take(State._rankingDues, left => State with { _rankingDues = left });

    /// <summary>
    /// Removes only the caller's first due, so each call yields one reward, and the call after the
    /// last is refused. The keep function puts the shortened list back into the state, which lets
    /// three reward types share this code.
    /// </summary>
    private T Take<T>(ImmutableList<LeagueState.Due<T>> dues, Func<ImmutableList<LeagueState.Due<T>>, LeagueState> keep)
    {
        var due = FindDue(dues) ?? throw new Refusal(Texts.AlreadyTaken);
        State = keep(dues.Remove(due));
        return due._reward;
    }

    private LeagueState.Due<T>? FindDue<T>(ImmutableList<LeagueState.Due<T>> dues) => dues.Find(due => due._userId == _book.MyId);

    /// <summary>Follows the player slowly enough that one bad fight makes no easy week.</summary>
    private void NoteForm(double form) => Player._form = Player._form > 0 ? (Player._form + form) / 2 : form;

    private void RecordForGuild(int areaId, double score)
    {
        // One entry for each member and area keeps the day's sums from counting a member twice:
        // 300 after 500 leaves 500.
        var earlier = State._scores.Find(other => other._userId == _book.MyId && other._areaDesignId == areaId);
        var entry = new GuildLeagueUserScore
        {
            _userId = _book.MyId,
            _guildId = GuildId,
            _leagueIdx = State._day.DayNumber,
            _areaDesignId = areaId,
            _highScore = Math.Max(earlier?._highScore ?? 0, score),
            _updateTime = _call.Now,
        };
        // The scores are emptied each day and decide who is owed area results; the fighters are
        // kept for the season and decide who is paid at its end.
        State = State with
        {
            _scores = earlier is null ? State._scores.Add(entry) : State._scores.Replace(earlier, entry),
            _fighters = State._fighters.Add(_book.MyId),
        };
    }

    private GuildLeague DescribeDay()
    {
        var start = State._day.ToDateTime(TimeOnly.MinValue);
        return new()
        {
            _leagueIdx = State._day.DayNumber,
            _prevLeagueIdx = State._day.DayNumber - 1,
            _startTime = start,
            _updateLeagueTime = start,
            _dayOfWeek = (int)start.DayOfWeek,
            _dayIdx = Today.PreSeasonRival.day,
            _seasonSeq = Season,
            _prevSeasonSeq = Season - 1,
        };
    }

    /// <summary>
    /// The ladder has placed only the caller's guild, so the rivals are shown with its group
    /// numbers. Only the order differs: the guild's own id begins the list and gets 1. Ids that
    /// LeagueRival does not find drop out of the guilds, and without an opponent the match is null.
    /// </summary>
    private GuildRegularLeague DescribeGroup(GuildLeagueGroup own) => new()
    {
        _guilds =
        [
            LeagueLadder.Describe(_book, _book.Guild),
            .. State._guildIds.Select(id => LeagueRival.Find(id)?.Describe(_call.Language)).OfType<Guild>(),
        ],
        _groups = [.. State._guildIds.Select((guildId, i) => new GuildLeagueGroup
        {
            _guildId = guildId,
            _seasonSeq = own._seasonSeq,
            _groupIdx = own._groupIdx,
            _order = i + 1,
            _bigGroupIdx = own._bigGroupIdx,
            _bigGroupRank = own._bigGroupRank,
            _bigGroupRankPercent = own._bigGroupRankPercent,
        })],
        _match = Today.OpponentOf(GuildId) is > 0 and var opponent
            ? new() { _leagueIdx = State._day.DayNumber, _groupIdx = own._groupIdx, _guildId1 = GuildId, _guildId2 = opponent }
            : null,
        _groupRankings = [.. State._standings],
        _users = Users,
        _userScores = Scores,
    };

    private GuildLeagueUserInfo Describe(GuildMemberInfo member) => new()
    {
        _userId = member.MemberID,
        _guildId = GuildId,
        _userName = member.Name,
        _userLevel = member.Level,
        _lastConnectTime = member.RecentlyLoggedInAt,
        _charId = member.DesignCharacterID,
        _battlePoint = member.BattlePoint_DECIMAL,
        _legendId = member.LegendID,
    };
}
