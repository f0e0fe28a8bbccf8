namespace Brimoth;

/// <summary>The chain of missions that leads a player through the game.</summary>
public sealed class DesignGuideMission()
    : KeyTable<int, DesignGuideMission.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    public List<Data> GetDataFromCriteria(int criteriaType) =>
        [.. Indexed.Where(row => row._criteriaData._type == criteriaType)];

    /// <summary>The next one in the chain; null after the last and for an unknown id.</summary>
    public Data? GetNext(int id) => GetData(id) is { } current ? _data.Find(row => row._order > current._order) : null;

    public int Sort(Data a, Data b) => a._order.CompareTo(b._order);

    public override void CalcData()
    {
        base.CalcData();
        _data.Sort(Sort);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _order = r.Int("order");
        public readonly CriteriaData _criteriaData = r.Criteria();
        public readonly int _rewardItemType = r.Int("rewardItemType");
        public readonly long _rewardItemValue = r.Long("rewardItemValue");

        /// <summary>Paths of objects that a tutorial points at, one after the other.</summary>
        public readonly List<string> _step = r.Steps();

        public DesignCriteria.Data? GetDesignCriteria() => TableManager.Get<DesignCriteria>()?.GetData(_criteriaData._type);

        public List<ItemReward> GetRewardList() =>
            _rewardItemType > 0 ? [new ItemReward(_rewardItemType, _rewardItemValue)] : [];

        public bool CheckCondition(int condition1, int condition2) => _criteriaData.MatchesFirst(condition1);
    }
}
