using System.Collections.Immutable;

namespace Brimoth.GameServer;

/// <summary>A guild's week in the league, stored with the guild. A season runs from Monday to Sunday.</summary>
public sealed record LeagueState
{
    public const int DaysInSeason = 7;

    /// <summary>The day that is being played; those before it are counted.</summary>
    public DateOnly _day { get; init; }

    public double _rating { get; init; }

    /// <summary>The guild's place at the season's draw; null in the pre-season.</summary>
    public GuildLeagueGroup? _group { get; init; }

    /// <summary>The ids of the group's guilds, in the order that the match plan pairs. The guild itself is the first.</summary>
    public ImmutableList<int> _guildIds { get; init; } = [];

    /// <summary>What a rival of <see cref="LeagueRival.ParRating"/> scores in an area today. It follows from what the guild can be expected to.</summary>
    public double _par { get; init; }

    /// <summary>Today's, of the real members.</summary>
    public ImmutableList<GuildLeagueUserScore> _scores { get; init; } = [];

    /// <summary>The real members who have fought in this season.</summary>
    public ImmutableHashSet<int> _fighters { get; init; } = [];

    /// <summary>Of the group, best first; empty until a day is counted.</summary>
    public ImmutableList<GuildLeagueGroupRanking> _standings { get; init; } = [];

    public ImmutableList<Due<GuildLeagueAreaWinloseReward>> _areaDues { get; init; } = [];

    public ImmutableList<Due<GuildLeagueGroupRankingReward>> _groupDues { get; init; } = [];

    public ImmutableList<Due<GuildLeagueRankingReward>> _rankingDues { get; init; } = [];

    /// <summary>Day 0 of the calendar is a Monday.</summary>
    public static int SeasonOf(DateOnly day) => day.DayNumber / DaysInSeason;

    public bool Owes(int userId) => _areaDues.Exists(due => due._userId == userId) || _groupDues.Exists(due => due._userId == userId)
        || _rankingDues.Exists(due => due._userId == userId);

    /// <summary>A reward that waits for a member.</summary>
    public sealed record Due<T>(int _userId, T _reward);
}
