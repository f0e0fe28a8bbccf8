namespace Brimoth;

/// <summary>What boxes may hold, in groups.</summary>
public sealed class DesignItemRewardGroup() : KeyTable<int, DesignItemRewardGroup.Data>(r => new Data(r), row => row._id)
{
    private const int NearMisses = 4;

    private Dictionary<int, List<Data>> _dicGroupData = [];
    private Dictionary<(int Group, int Item), Data> _dicGroupItemIdData = [];

    public List<Data>? FindGroup(int groupId) => _dicGroupData.GetValueOrDefault(groupId);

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
        var isLarge = rows.Count >= count;
        var reserved = hasFakes ? NearMisses + 1 : 1;
        Log.Normal($"DesignItemRewardGroup.Get 1 - {rows.Count}");
        Log.Normal($"DesignItemRewardGroup.Get 2 - {count - reserved},{rows.Count - reserved}");
        if (hasFakes)
        {
            if (isLarge)
            {
                RemoveReward(fakePool);
            }

            for (var i = 0; i < NearMisses; i++)
            {
                var row = fakePool[Util.Next(fakePool.Count)];
                fakes.Add(row);
                fakePool.Remove(row);
                if (isLarge)
                {
                    seedPool.Remove(row);
                }
            }
        }

        Log.Normal($"DesignItemRewardGroup.Get 3 - {fakePool.Count},{seedPool.Count}");
        if (isLarge)
        {
            RemoveReward(seedPool);
        }

        var rest = count - 1 - fakes.Count;
        for (var i = 0; i < rest && seedPool.Count > 0; i++)
        {
            var row = seedPool[Util.Next(seedPool.Count)];
            others.Add(row);
            if (seedPool.Count >= rest)
            {
                seedPool.Remove(row);
            }
        }

        Log.Normal($"DesignItemRewardGroup.Get 4 - {fakePool.Count},{seedPool.Count}");

        void RemoveReward(List<Data> pool)
        {
            if (pool.FindIndex(row => row._itemId == rewardItemId) is >= 0 and var index)
            {
                pool.RemoveAt(index);
            }
        }
    }

    public override void CalcData()
    {
        base.CalcData();
        _dicGroupData = Groups(row => row._groupId, Indexed);
        _dicGroupItemIdData = First(row => (row._groupId, row._itemId), rows: Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _groupId = r.Int("groupId");
        public readonly int _itemId = r.Int("itemId");
        public readonly long _itemValue = r.Long("itemValue");

        /// <summary>1 or more: may stand on a card beside the real reward.</summary>
        public readonly int _itemSeed = r.Int("itemSeed");

        /// <summary>May be a near miss.</summary>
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
