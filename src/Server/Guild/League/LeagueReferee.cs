using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>Counts a guild's days and seasons. Nothing runs at night: the first call of a day catches up on all that has ended.</summary>
public sealed class LeagueReferee(Call call, GuildBook book, GuildState guild)
{
    /// <summary>Rivals expect that real members grow over the day: so they win about half of the areas in which they fight.</summary>
    private const double RealMemberGrowth = 1.1;

    /// <summary>A rating higher by so much is expected to win ten times as often.</summary>
    private const double RatingScale = 400;

    private int GuildId => guild._guildId;

    /// <summary>
    /// A clock that was set back by a day counts none twice. One that was further ahead must not stop the league for long, and one that had
    /// lost its date must not bring decades of it: the day that was being played goes on.
    /// </summary>
    public LeagueState CatchUp()
    {
        var today = DateOnly.FromDateTime(call.Now).AddDays(call.Account.Peek<ServerNotes>()._lostDays);
        var state = guild._league ?? Enter(today);
        if (state._day > today.AddDays(1) || state._day.AddDays(StoredTimes.LongestAbsenceDays) < today)
        {
            state = state with { _day = today };
        }

        return PlayUntil(today, state);
    }

    /// <summary>Counts the day that is being played, and begins that one.</summary>
    public LeagueState Advance(LeagueState state, DateOnly next, bool endsSeason) =>
        endsSeason ? BeginSeason(EndSeason(CountDay(state)), next) : BeginDay(CountDay(state), next);

    private static ImmutableList<LeagueState.Due<T>> Owe<T>(ImmutableList<LeagueState.Due<T>> dues, IEnumerable<int> userIds, T reward) =>
        dues.AddRange(userIds.Select(userId => new LeagueState.Due<T>(userId, reward)));

    private static GuildLeagueGroupRanking Standing(LeagueState state, LeagueDay day, int guildId)
    {
        var before = state._standings.Find(standing => standing._guildId == guildId) ?? new();
        return new()
        {
            _guildId = guildId,
            _leagueIdx = state._day.DayNumber,
            _seasonSeq = LeagueState.SeasonOf(state._day),
            _winScore = before._winScore + WinsOf(day, guildId),
            _totalScore = before._totalScore + day.ScoresOf(guildId).Sum(static score => score._highScore),
        };
    }

    private static int WinsOf(LeagueDay day, int guildId) => day.ResultsOf(guildId).Sum(static result => result._isWin);

    private static ImmutableList<GuildLeagueGroupRanking> Standings(LeagueState state, LeagueDay day)
    {
        var standings = state._guildIds.Select(guildId => Standing(state, day, guildId))
            .OrderByDescending(static standing => (standing._winScore, standing._totalScore))
            .ToImmutableList();
        foreach (var (place, standing) in standings.Index())
        {
            standing._rank = place + 1;
        }

        return standings;
    }

    private LeagueState PlayUntil(DateOnly today, LeagueState state)
    {
        while (state._day < today)
        {
            state = Advance(state, state._day.AddDays(1), endsSeason: state._day.DayOfWeek == DayOfWeek.Sunday);
        }

        return state;
    }

    /// <summary>
    /// A made-up guild has played since Monday, and keeps the rating by which the list of guilds ranked it. One that a player has founded
    /// has a pre-season until the next.
    /// </summary>
    private LeagueState Enter(DateOnly today)
    {
        if (!book.IsMadeUp(guild.MasterId))
        {
            return BeginDay(new(), today);
        }

        var monday = BeginSeason(new(), DateOnly.FromDayNumber(LeagueState.SeasonOf(today) * LeagueState.DaysInSeason));
        return PlayUntil(today, monday) with { _rating = monday._rating };
    }

    /// <summary>The guild is even with a rival of the rating with which its power would begin.</summary>
    private LeagueState BeginDay(LeagueState state, DateOnly day) => state with
    {
        _day = day,
        _scores = [],
        _par = LeagueRival.ParRating / LeagueLadder.FirstRating(book.PowerOf(guild)) * guild._members.Sum(member =>
            (book.Profile(member._id)?.LeagueScore ?? 0) * (book.IsMadeUp(member._id) ? 1 : RealMemberGrowth)),
    };

    /// <summary>The group is filled with the rivals whose ratings are nearest.</summary>
    private LeagueState BeginSeason(LeagueState state, DateOnly firstDay)
    {
        state = state._group is null ? state with { _rating = LeagueLadder.FirstRating(book.PowerOf(guild)) } : state;
        var rivals = LeagueRival.All.OrderBy(rival => Math.Abs(rival.Row.ratingScore - state._rating)).Take(LeagueRules.GroupSize - 1);
        return BeginDay(state, firstDay) with
        {
            _group = LadderWith(state).PlaceOf(GuildId, LeagueState.SeasonOf(firstDay)),
            _guildIds = [GuildId, .. rivals.Select(static rival => rival.Id)],
            _standings = [],
            _fighters = [],
        };
    }

    /// <summary>Whoever has fought on a day has a result in every area.</summary>
    private LeagueState CountDay(LeagueState state)
    {
        var day = new LeagueDay(book, guild, state);
        var reward = new GuildLeagueAreaWinloseReward
        {
            _guildId = GuildId,
            _leagueIdx = state._day.DayNumber,
            _areaWinloses = day.ResultsOf(GuildId),
            _leagueGroup = state._group,
        };
        return state with
        {
            _areaDues = Owe(state._areaDues, Members(state._scores.Select(static score => score._userId)), reward),
            _standings = Standings(state, day),
            _rating = state._rating + RatingChange(state, day),
        };
    }

    /// <summary>Elo, on the day's match: the tier says how much it weighs, and what a win and a draw are worth.</summary>
    private double RatingChange(LeagueState state, LeagueDay day)
    {
        if (LeagueRules.GetTier(state._group) is not { vValue: [var win, var draw, ..] } tier
            || LeagueRival.Find(day.OpponentOf(GuildId)) is not { } rival)
        {
            return 0;
        }

        var outcome = (WinsOf(day, GuildId) - WinsOf(day, rival.Id)) switch { > 0 => win, 0 => draw, < 0 => 0 };
        var expected = 1 / (1 + Math.Pow(10, (rival.Row.ratingScore - state._rating) / RatingScale));
        return tier.ratingK * (outcome - expected);
    }

    /// <summary>Whoever has fought in the season is paid for the place in the group, which takes a win point, and in the league.</summary>
    private LeagueState EndSeason(LeagueState state)
    {
        if (state._standings.Find(standing => standing._guildId == GuildId) is not { } own)
        {
            return state;
        }

        var ladder = LadderWith(state);
        var inGroup = new GuildLeagueGroupRankingReward
        {
            _guildId = GuildId,
            _seasonSeq = own._seasonSeq,
            _ranking = own,
            _leagueGroup = state._group,
        };
        var inLeague = new GuildLeagueRankingReward
        {
            _guildId = GuildId,
            _seasonSeq = own._seasonSeq,
            _ranking = ladder.Rankings(state._day).Find(line => line._guildId == GuildId),
            _totalGuildCount = ladder.Count,
        };
        return state with
        {
            _groupDues = Owe(state._groupDues, own._winScore > 0 ? Members(state._fighters) : [], inGroup),
            _rankingDues = Owe(state._rankingDues, Members(state._fighters), inLeague),
        };
    }

    private IEnumerable<int> Members(IEnumerable<int> userIds) => userIds.Distinct().Where(userId => guild.FindMember(userId) is not null);

    private LeagueLadder LadderWith(LeagueState state) => new(call, book, guild with { _league = state });
}
