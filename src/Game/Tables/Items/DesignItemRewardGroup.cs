namespace Brimoth;

/// <summary>What boxes may hold, in groups.</summary>
public sealed class DesignItemRewardGroup() : KeyTable<int, DesignItemRewardGroup.Data>(r => new Data(r), row => row._id)
{
    private const int NearMisses = 4;

    private Dictionary<int, List<Data>> _dicGroupData = [];
    private Dictionary<(int Group, int Item), Data> _dicGroupItemIdData = [];

    public List<Data>? FindGroup(int groupId) => _dicGroupData.GetValueOrDefault(groupId);

    /// <summary>What a random box of that group can hold.</summary>
    public List<Data> FindDrawn(int groupId) => FindGroup(groupId)?.FindAll(static row => row._itemSeed > 0) ?? [];

    public Data? IsExistItemId(int groupId, int itemId) => _dicGroupItemIdData.GetValueOrDefault((groupId, itemId));

    /// <summary>
    /// Fills the cards around the real reward of a random box, for show only: four near misses when the group has five or
    /// more of them, and others for the rest of <paramref name="count"/> cards.
    /// </summary>
    public void GetRandomList(int groupId, int count, int rewardItemId, List<Data> fakes, List<Data> others)
    {
        if (FindGroup(groupId) is not { } rows)
        {
            return;
        }

        var seedPool = rows.FindAll(row => row._itemSeed >= 1);
        var fakePool = rows.FindAll(row => row._fakeFlag);
        var hasFakes = fakePool.Count > NearMisses;
        var reserved = hasFakes ? NearMisses + 1 : 1;
        Log.Normal($"DesignItemRewardGroup.Get 1 - {rows.Count}");
        Log.Normal($"DesignItemRewardGroup.Get 2 - {count - reserved},{rows.Count - reserved}");

        // A group with a row for every card need not show anything twice.
        var isLarge = rows.Count >= count;
        if (hasFakes)
        {
            DrawFakes(fakePool, isLarge ? rewardItemId : null, fakes);
        }

        seedPool.RemoveAll(row => isLarge && fakes.Contains(row));
        Log.Normal($"DesignItemRewardGroup.Get 3 - {fakePool.Count},{seedPool.Count}");
        DrawOthers(seedPool, isLarge ? rewardItemId : null, count - 1 - fakes.Count, others);
        Log.Normal($"DesignItemRewardGroup.Get 4 - {fakePool.Count},{seedPool.Count}");
    }

    private static void DrawFakes(List<Data> pool, int? excludedItemId, List<Data> fakes)
    {
        RemoveFirst(pool, excludedItemId);
        for (var i = 0; i < NearMisses; i++)
        {
            var row = pool[Util.Next(pool.Count)];
            fakes.Add(row);
            pool.Remove(row);
        }
    }

    /// <summary>Rows repeat once the pool has become smaller than the count.</summary>
    private static void DrawOthers(List<Data> pool, int? excludedItemId, int count, List<Data> others)
    {
        RemoveFirst(pool, excludedItemId);
        for (var i = 0; i < count && pool.Count > 0; i++)
        {
            var row = pool[Util.Next(pool.Count)];
            others.Add(row);
            if (pool.Count >= count)
            {
                pool.Remove(row);
            }
        }
    }

    private static void RemoveFirst(List<Data> pool, int? itemId)
    {
        if (pool.Find(row => row._itemId == itemId) is { } found)
        {
            pool.Remove(found);
        }
    }

    public override void CalcData()
    {
        base.CalcData();
        _dicGroupData = GroupRows(row => row._groupId, Indexed);
        _dicGroupItemIdData = IndexBy(row => (row._groupId, row._itemId), rows: Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _groupId = r.Int("groupId");
        public readonly int _itemId = r.Int("itemId");
        public readonly long _itemValue = r.Long("itemValue");

        /// <summary>1 or more: may stand on a card beside the real reward.</summary>
        public readonly int _itemSeed = r.Int("itemSeed");

        /// <summary>The item may be shown as one that was narrowly missed.</summary>
        public readonly bool _fakeFlag = r.Flag("fakeFlag");

        public readonly WarningType _warningType = r.Enum<WarningType>("warningType");
        public readonly int _warningValue = r.Int("warningValue");
        public readonly int _warningLanguage = r.Int("warningLanguage");

        public enum WarningType
        {
            None = 0,
            SkillBonusLevel = 1,
            Max = 2,
        }
    }
}
