/*
 * Finds missions by their group, by the criteria type they count, or by both. CalcData fills the
 * dictionary behind the lookups by group, so until it has run they return empty lists. Rows fetch
 * their group and criteria from TableManager when asked, not while being read.
 */
namespace Brimoth;

/// <summary>The missions of each group, with one reward each.</summary>
public sealed class DesignMissionList()
    : KeyTable<int, DesignMissionList.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    private Dictionary<int, List<Data>> _dicMissionData = [];

    /// <summary>
    /// A known id returns the stored list itself, so sorting or trimming the result would change it
    /// for later callers; an unknown id gets a fresh empty list.
    /// </summary>
    public List<Data> GetMissionListWithMissionId(int missionId) => _dicMissionData.GetValueOrDefault(missionId) ?? [];

    public List<Data> GetMissionListFromCriteria(int criteriaType) =>
        [.. Indexed.Where(row => row._criteriaData._type == criteriaType)];

    /// <summary>
    /// FindAll builds a new list, so this result can be changed freely.
    /// </summary>
    public List<Data> GetMissionListFromCriteria(int missionId, int criteriaType) =>
        GetMissionListWithMissionId(missionId).FindAll(row => row._criteriaData._type == criteriaType);

    public List<CriteriaData> GetCriteriaDataList(int criteriaType) =>
        GetMissionListFromCriteria(criteriaType).ConvertAll(row => row._criteriaData);

    public override void CalcData()
    {
        base.CalcData();
        _dicMissionData = GroupRows(row => row._missionId, Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _missionId = r.Int("missionId");
        public readonly CriteriaData _criteriaData = r.Criteria();
        public readonly int _rewardItemType = r.Int("rewardItemType");
        public readonly long _rewardItemValue = r.Long("rewardItemValue");

        /// <summary>1: stands for all the others of its group and has no progress of its own.</summary>
        public readonly int _complete = r.Int("complete");

        public bool IsCompletion => _complete == 1;

        public DesignCriteria.Data? GetDesignCriteria() => TableManager.Get<DesignCriteria>()?.GetData(_criteriaData._type);

        /// <summary>
        /// Holds one entry whatever the reward type is, with no test for 0.
        /// </summary>
        public List<ItemReward> GetRewardList() => [new ItemReward(_rewardItemType, _rewardItemValue)];

        public bool CheckCondition(int condition1, int condition2) => _criteriaData.Matches(condition1, condition2);

        /// <summary>
        /// Ids below 1 belong to no group and give null without a lookup.
        /// </summary>
        public DesignMission.Data? GetDesignMission() =>
            _missionId < 1 ? null : TableManager.Get<DesignMission>()?.GetData(_missionId);
    }
}
