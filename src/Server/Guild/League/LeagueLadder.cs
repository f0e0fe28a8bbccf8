namespace Brimoth.GameServer;

/// <summary>All guilds that have a rating, best first.</summary>
public sealed class LeagueLadder
{
    private const double BaseRating = 800;

    /// <summary>Of a new guild's rating, for each tenfold of its power.</summary>
    private const double RatingByPower = 40;

    private readonly List<(Guild Guild, double Rating)> _lines;

    /// <param name="changed">Stands in for the stored guild of its id.</param>
    public LeagueLadder(Call call, GuildBook book, GuildState? changed = null)
    {
        var guilds = call.Guilds.All.Select(guild => guild._guildId == changed?._guildId ? changed : guild)
            .Where(guild => guild._league is { _rating: > 0 } || book.IsMadeUp(guild.MasterId))
            .Select(guild => (Guild: Describe(book, guild), Rating: guild._league?._rating ?? FirstRating(book.PowerOf(guild))));
        var rivals = LeagueRival.All.Select(rival => (Guild: rival.Describe(call.Language), Rating: rival.Row.ratingScore));
        _lines = [.. guilds.Concat(rivals).OrderByDescending(static line => line.Rating)];
    }

    public int Count => _lines.Count;

    public List<Guild> Guilds => _lines.ConvertAll(static line => line.Guild);

    public static double FirstRating(double power) => BaseRating + (RatingByPower * Math.Log10(1 + power));

    public static Guild Describe(GuildBook book, GuildState guild) =>
        new() { _guildId = guild._guildId, _Name = book.Translate(guild._name), _MarkSpriteName = guild._mark };

    /// <summary>The guild's rank; 0 during its pre-season.</summary>
    public int RankOf(int guildId) => _lines.FindIndex(line => line.Guild._guildId == guildId) + 1;

    public List<GuildLeagueRanking> Rankings(DateOnly day) =>
    [
        .. _lines.Select((line, i) => new GuildLeagueRanking
        {
            _guildId = line.Guild._guildId,
            _leagueIdx = day.DayNumber,
            _seasonSeq = LeagueState.SeasonOf(day),
            _ratingScore = line.Rating,
            _rank = i + 1,
        }),
    ];

    /// <summary>The ladder is cut into groups from its top; the number of the guild's own decides its tier.</summary>
    public GuildLeagueGroup PlaceOf(int guildId, int season)
    {
        var rank = RankOf(guildId);
        var group = ((rank - 1) / LeagueRules.GroupSize) + 1;
        return new()
        {
            _guildId = guildId,
            _seasonSeq = season,
            _groupIdx = group,
            _order = 1,
            _bigGroupIdx = 1,
            _bigGroupRank = group,
            _bigGroupRankPercent = rank * 100 / Count,
        };
    }
}
