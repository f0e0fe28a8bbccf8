/*
 * Holds the tables of the guild league: the areas, the pre-season with its made-up opponents, the
 * pairings of each day, and the simulated guilds with their members. League and pre-season areas
 * share one row type, but the league needs the area type in each lookup and the pre-season
 * doesn't. The area tables build their indexes from their own rows in CalcData. GlobalCalcData
 * reads other tables, for ticket items and for the number of areas to check scores against, so
 * those have to be loaded by then.
 */
namespace Brimoth;

/// <summary>The areas of the league's battle field, in a variant for each tier.</summary>
public sealed class DesignGuildBattleArea : Table<DesignGuildBattleArea.Data>
{
    /// <summary>The entry tickets of all areas.</summary>
    public List<int> _apItemTypeList = [];

    private Dictionary<(int Id, int AreaType), Data> _dicData = [];
    /// <summary>
    /// World 5 in area types 1 and 2 is two rows, so the world alone can't be the key.
    /// </summary>
    private Dictionary<(int World, int AreaType), Data> _dicDataFromWorldId = [];

    public Data? GetData(int id, int areaType) => _dicData.GetValueOrDefault((id, areaType));

    public Data? GetDataFromWorldId(int worldId, int areaType) => _dicDataFromWorldId.GetValueOrDefault((worldId, areaType));

    public override void CalcData()
    {
        _dicData = Unique(row => (row.id, row.areaType));
        _dicDataFromWorldId = Unique(row => (row.worldId, row.areaType));
    }

    public override void GlobalCalcData() => _apItemTypeList = Data.Tickets(_data);

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int areaType = r.Int("areaType");
        public readonly int characterId = r.Int("characterId");
        public readonly int worldId = r.Int("worldId");
        public readonly List<ItemReward> _winRewards = Rewards(r, "winRewardItem");
        public readonly List<ItemReward> _loseRewards = Rewards(r, "loseRewardItem");
        public readonly int mailId = r.Int("mailId");

        /// <summary>
        /// Shared by the league and the pre-season table. Areas whose world isn't found give null
        /// and are dropped by OfType, and Distinct keeps the first of equal items: 7, 9, 7 becomes
        /// 7, 9.
        /// </summary>
        internal static List<int> Tickets(List<Data> areas) =>
        [
            .. areas.Select(row => TableManager.Get<DesignWorld>()?.GetData(row.worldId)?._needItemType)
                .OfType<int>().Distinct(),
        ];

        /// <summary>
        /// Static so that the field initializers can call it. It reads the id from the row again
        /// for the message, as it can't reach the fields.
        /// </summary>
        private static List<ItemReward> Rewards(RowReader r, string prefix) => r.Rewards(prefix + "Type", prefix + "Value",
            (items, counts) => $"{prefix}Type.Count != {prefix}Value.Count - {r.Int("id")},{items},{counts}");
    }
}

/// <summary>The areas of the pre-season, in which the opponent is made up.</summary>
public sealed class DesignGuildBattleAreaPreSeason()
    : KeyTable<int, DesignGuildBattleArea.Data>(r => new DesignGuildBattleArea.Data(r), row => row.id)
{
    /// <inheritdoc cref="DesignGuildBattleArea._apItemTypeList"/>
    public List<int> _apItemTypeList = [];

    /// <summary>
    /// The area type is read into these rows too but plays no part in the key, so a world may stand
    /// here just once.
    /// </summary>
    private Dictionary<int, DesignGuildBattleArea.Data> _dicDataFromWorldId = [];

    public DesignGuildBattleArea.Data? GetDataFromWorldId(int worldId) => _dicDataFromWorldId.GetValueOrDefault(worldId);

    public override void CalcData()
    {
        // Takes the place of the base's CalcData, which isn't called, so the inherited index has
        // to be set here as well.
        _dicData = Unique(row => row.id);
        _dicDataFromWorldId = Unique(row => row.worldId);
    }

    public override void GlobalCalcData() => _apItemTypeList = DesignGuildBattleArea.Data.Tickets(_data);
}

/// <summary>Which two places of a group meet in each game of a day, from Sunday 0.</summary>
public sealed class DesignGuildBattleMatch() : KeyTable<int, DesignGuildBattleMatch.Data>(r => new Data(r), row => row.day)
{
    /// <summary>
    /// Each game has a column of its own, so a fifth game would need a new field as well as a new
    /// column.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly int day = r.Int("day");
        public readonly List<int> game1 = r.Ints("game1");
        public readonly List<int> game2 = r.Ints("game2");
        public readonly List<int> game3 = r.Ints("game3");
        public readonly List<int> game4 = r.Ints("game4");
    }
}

/// <summary>The made-up opponent of each day of the pre-season.</summary>
public sealed class DesignGuildBattlePreSeasonList()
    : KeyTable<int, DesignGuildBattlePreSeasonList.Data>(r => new Data(r), row => row.day)
{
    /// <summary>
    /// Compares this table with DesignGuildBattleAreaPreSeason, so it can't move to CalcData, which
    /// works on the table's own rows. If the area table is missing, the count is 0 and no row
    /// fails.
    /// </summary>
    public override void GlobalCalcData()
    {
        var areaCount = TableManager.Get<DesignGuildBattleAreaPreSeason>()?._data.Count ?? 0;
        // Surplus scores pass, since only too few would leave an area without one: for 5 areas, 6
        // scores are fine and 4 are not.
        if (_data.Find(row => row.scorePerHour.Count < areaCount) is { } row)
        {
            // The error counts rows from 1 and reports the first bad row alone.
            throw new TableException(nameof(DesignGuildBattlePreSeasonList), _data.IndexOf(row) + 1, "scorePerHour",
                $"data.scorePerHour.Count < areaCount - {row.scorePerHour.Count},{areaCount}");
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int day = r.Int("day");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>One for each area, from area 1.</summary>
        public readonly List<int> scorePerHour = r.Ints("scorePerHour");
    }
}

/// <summary>Guilds that the server makes up.</summary>
public sealed class DesignGuildBattleFakeGuild()
    : KeyTable<int, DesignGuildBattleFakeGuild.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly List<double> fakeScoreRange = r.Doubles("fakeScoreRange");
        public readonly double ratingScore = r.Double("ratingScore");
    }
}

/// <summary>Their members.</summary>
public sealed class DesignGuildBattleFakeMember()
    : KeyTable<int, DesignGuildBattleFakeMember.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// A member has no guild column, so pairing it with a guild is left to whoever uses the row.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly int actor = r.Int("actor");
    }
}
