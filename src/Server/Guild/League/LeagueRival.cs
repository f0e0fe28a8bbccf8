namespace Brimoth.GameServer;

/// <summary>A guild of the tables, which exists only to be met in the league.</summary>
public sealed record LeagueRival(DesignGuildBattleFakeGuild.Data Row)
{
    public const double ParRating = 1000;

    /// <summary>Below the ids of the guilds that can be joined.</summary>
    private const int FirstGuildId = 800_000;
    private const int FirstMemberId = 70_000_000;
    private const int MemberCount = 18;

    public static IEnumerable<LeagueRival> All => Call.Table<DesignGuildBattleFakeGuild>()._data.Select(static row => new LeagueRival(row));

    public int Id => FirstGuildId + Row.id;

    public Guild Describe(SupportLanguage.Language language) =>
        new() { _guildId = Id, _Name = Texts.Get(Row.name, language), _MarkSpriteName = Row._sprite._image };

    public IEnumerable<GuildLeagueUserInfo> DescribeMembers(SupportLanguage.Language language)
    {
        var rows = Call.Table<DesignGuildBattleFakeMember>()._data;
        return Enumerable.Range(Row.id * MemberCount, MemberCount).Select(number => new GuildLeagueUserInfo
        {
            _userId = FirstMemberId + number,
            _guildId = Id,
            _userName = Texts.Get(rows[(number + Row.id) % rows.Count].name, language),
            _charId = rows[(number + Row.id) % rows.Count].actor,
        });
    }

    /// <summary>Null for any other guild, and for one that the tables have lost.</summary>
    public static LeagueRival? Find(int guildId) =>
        Call.Table<DesignGuildBattleFakeGuild>().GetData(guildId - FirstGuildId) is { } row ? new(row) : null;

    /// <summary>What its members reach in an area by the end of the day.</summary>
    /// <param name="par">The sum of a rival of <see cref="ParRating"/> in its usual form.</param>
    public IEnumerable<GuildLeagueUserScore> Fight(DateOnly day, int areaId, double par)
    {
        var form = double.Lerp(Row.fakeScoreRange[0], Row.fakeScoreRange[^1], MadeUpScores.Roll(Id, day, areaId));
        var each = par * form * Row.ratingScore / ParRating / MemberCount;
        return Enumerable.Range(FirstMemberId + (Row.id * MemberCount), MemberCount)
            .Select(userId => MadeUpScores.Fight(Id, userId, day, areaId, each));
    }
}
