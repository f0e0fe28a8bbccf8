/*
 * Finds an area's row by its id or by its world, each time together with the area type, since the
 * same area has one row per type. CalcData builds both indexes from this table's own rows.
 * GlobalCalcData looks into DesignWorld, so that table has to be loaded by then; until these run,
 * the lookups give null and the ticket list is empty.
 */
namespace Brimoth;

/// <summary>The areas of the league's battle field, in a variant for each tier.</summary>
public sealed class DesignGuildBattleArea : Table<DesignGuildBattleArea.Data>
{
    /// <summary>The entry tickets of all areas.</summary>
    public List<int> _apItemTypeList = [];

    private Dictionary<(int Id, int AreaType), Data> _dicData = [];
    private Dictionary<(int World, int AreaType), Data> _dicDataFromWorldId = [];

    public Data? GetData(int id, int areaType) => _dicData.GetValueOrDefault((id, areaType));

    public Data? GetDataFromWorldId(int worldId, int areaType) => _dicDataFromWorldId.GetValueOrDefault((worldId, areaType));

    public override void CalcData()
    {
        _dicData = IndexByUnique(row => (row.id, row.areaType));
        _dicDataFromWorldId = IndexByUnique(row => (row.worldId, row.areaType));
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
        /// An unknown world or a missing world table gives null, which OfType drops, so worlds with
        /// items 7, 7 and null give just 7.
        /// </summary>
        internal static List<int> Tickets(List<Data> areas) =>
        [
            .. areas.Select(row => TableManager.Get<DesignWorld>()?.GetData(row.worldId)?._needItemType)
                .OfType<int>().Distinct(),
        ];

        /// <summary>
        /// The prefix "winRewardItem" reads winRewardItemType and winRewardItemValue. The lambda
        /// only builds the error text.
        /// </summary>
        private static List<ItemReward> Rewards(RowReader r, string prefix) => r.Rewards(prefix + "Type", prefix + "Value",
            (items, counts) => $"{prefix}Type.Count != {prefix}Value.Count - {r.Int("id")},{items},{counts}");
    }
}
