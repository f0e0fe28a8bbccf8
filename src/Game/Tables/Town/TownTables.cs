/*
 * Keeps the town's levels, its facilities and what each kind of facility earns, grants or crafts.
 * A facility row opens at a town level and carries facilityType, which leads through TableManager
 * to a track of levels in the profit or function table, or to a list of goods in the production
 * table. Tables with levels find rows by track and step; the facility and production tables group
 * theirs in CalcData, which must run before those groups are asked for.
 */
namespace Brimoth;

/// <summary>The levels of the town.</summary>
public sealed class DesignTown()
    : IdTrackTable<DesignTown.Data>(r => new Data(r), row => row.id, _ => 0, row => row.level)
{
    protected override IEnumerable<Data> Tracked => _data;

    /// <summary>
    /// The 0 is the track number that the constructor's third argument gives to each row; both must
    /// change together.
    /// </summary>
    public Data? GetLevelData(int level) => GetData(0, level);

    /// <summary>
    /// Next() looks for exactly the level one higher, so a gap ends the walk: with levels 1, 2 and
    /// 4, Next() on 2 gives null.
    /// </summary>
    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly int level = r.Int("level");
        public readonly SpriteData _sprite = r.Sprite();
    }
}

/// <summary>The facilities and the town level that opens each.</summary>
public sealed class DesignFacility() : KeyTable<int, DesignFacility.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// Keyed by openTownLevel and replaced as a whole by CalcData. GetOpenFacility returns a list
    /// from here without copying it, so a caller that changed it would change the table.
    /// </summary>
    private Dictionary<int, List<Data>> _openTownLevelData = [];

    /// <summary>What opens at exactly that town level; null for nothing.</summary>
    public List<Data>? GetOpenFacility(int level) => _openTownLevelData.GetValueOrDefault(level);

    /// <summary>
    /// Compares each group's key with the level: with groups at 1, 3 and 5, level 4 gives those of
    /// 1 and 3. The list is new at each call and empty when nothing is open; groups are not sorted
    /// by level.
    /// </summary>
    public List<Data> GetOpenFacilityAll(int level) =>
        [.. _openTownLevelData.Where(group => group.Key <= level).SelectMany(group => group.Value)];

    public override void CalcData()
    {
        base.CalcData();
        _openTownLevelData = Groups(row => row.openTownLevel);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly Type type = r.Enum<Type>("type");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int openTownLevel = r.Int("openTownLevel");

        /// <summary>Key of the facility's levels or products, in the table of its kind.</summary>
        public readonly int facilityType = r.Int("facilityType");

        public enum Type
        {
            Profit = 1,
            Function = 2,
            Production = 3,
            Max = 4,
        }

        /// <summary>
        /// The key is used without a look at type, so the caller must first choose the getter that
        /// matches it. Null when the table is not registered or has no such level.
        /// </summary>
        public DesignFacilityProfit.Data? GetProfit(int level) =>
            TableManager.Get<DesignFacilityProfit>()?.GetLevelData(facilityType, level);

        public DesignFacilityFunction.Data? GetFunction(int level) =>
            TableManager.Get<DesignFacilityFunction>()?.GetLevelData(facilityType, level);

        /// <summary>
        /// Takes no level, since goods are grouped by facilityType alone.
        /// </summary>
        public List<DesignFacilityProduction.Data>? GetProduction() =>
            TableManager.Get<DesignFacilityProduction>()?.GetFacilityData(facilityType);
    }
}

/// <summary>The levels of facilities that fill up with a currency.</summary>
public sealed class DesignFacilityProfit() : IdTrackTable<DesignFacilityProfit.Data>(
    r => new Data(r), row => row.id, row => row.facilityType, row => row.level, unique: true)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int facilityType, int level) => GetData(facilityType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int level = r.Int("level");

        /// <summary>Minutes of one period.</summary>
        public readonly int profitTime = r.Int("profitTime");

        /// <summary>
        /// Filling time is profitTime times profitMaxCount: 10 minutes and 6 periods make 60
        /// minutes.
        /// </summary>
        public readonly int profitItemType = r.Int("profitItemType");
        public readonly long profitItemValue = r.Long("profitItemValue");

        /// <summary>Periods until it is full.</summary>
        public readonly int profitMaxCount = r.Int("profitMaxCount");
    }
}

/// <summary>The levels of facilities that grant bonuses.</summary>
public sealed class DesignFacilityFunction() : IdTrackTable<DesignFacilityFunction.Data>(
    r => new Data(r), row => row.id, row => row.facilityType, row => row.level, unique: true)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int facilityType, int level) => GetData(facilityType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int level = r.Int("level");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}

/// <summary>What facilities craft. Owning the goods grants bonuses.</summary>
public sealed class DesignFacilityProduction()
    : KeyTable<int, DesignFacilityProduction.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _facilityTypeData = [];

    /// <summary>
    /// The index's own list, to be read only; null for a type without goods.
    /// </summary>
    public List<Data>? GetFacilityData(int facilityType) => _facilityTypeData.GetValueOrDefault(facilityType);

    public override void CalcData()
    {
        base.CalcData();
        _facilityTypeData = Groups(row => row.facilityType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int facilityType = r.Int("facilityType");
        public readonly int productItem = r.Int("productItem");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();

        /// <summary>The item that must be owned first, and how many; below 1 for none.</summary>
        public readonly int conditionItemType = r.Int("conditionItemType");

        /// <summary>
        /// Has a meaning only when conditionItemType is 1 or more.
        /// </summary>
        public readonly long conditionItemCount = r.Long("conditionItemCount");
        public readonly int maxCount = r.Int("maxCount");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();

        /// <summary>Adds the bonuses for so many of the goods to the caller's list.</summary>
        public void GetContentsFunctionData(long count, List<ContentsFunctionData> list)
        {
            // With none owned nothing is added, and Grown never gets a negative number.
            if (count >= 1)
            {
                // Growth counts the goods after the first: one owned passes 0, three owned pass 2.
                list.AddRange(_contentsFunctionData.Grown(count - 1));
            }
        }
    }
}
