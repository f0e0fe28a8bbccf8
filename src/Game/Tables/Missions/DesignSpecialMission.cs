using System.Runtime.CompilerServices;

namespace Brimoth;

/// <summary>Long missions with a row of rewards, each in a normal and a premium form.</summary>
public sealed class DesignSpecialMission() : KeyTable<int, DesignSpecialMission.Data>(r => new Data(r), row => row._id)
{
    /// <summary>Tab to its missions by id, in the order of the document.</summary>
    public readonly OrderedDictionary<int, OrderedDictionary<int, Data>> _dicGroupData = [];

    public new Data? GetData(int id) => base.GetData(id) ?? LogMissing(id);

    public Data? GetData(int stepGroup, int step) =>
        step <= 0 ? null : Indexed.FirstOrDefault(row => row._stepGroup == stepGroup && row._step == step) ?? LogMissing(stepGroup);

    public List<Data> GetDataGroup(int stepGroup) => [.. Indexed.Where(row => row._stepGroup == stepGroup)];

    public List<Data> GetDataGroup(int group, int stepGroup) =>
        [.. Indexed.Where(row => row._group == group && row._stepGroup == stepGroup)];

    /// <summary>The missions offered at a moment; of a chain only its start, unless all steps are asked for.</summary>
    public List<Data> GetMissionList(DateTime time, bool isAllStep) => Offered(Indexed, time, isAllStep);

    public List<Data> GetMissionList(int group, DateTime time, bool isAllStep) =>
        Offered(_dicGroupData.GetValueOrDefault(group)?.Values ?? Enumerable.Empty<Data>(), time, isAllStep);

    public List<Data>? GetGroup(int group) => _dicGroupData.GetValueOrDefault(group) is { } rows ? [.. rows.Values] : null;

    public int GetGroupName(int group) => _dicGroupData.GetValueOrDefault(group)?.GetAt(0).Value._groupName ?? 0;

    public List<RewardData>? GetRewardDataList(int id) => _dicData.GetValueOrDefault(id)?.GetRewardDataList();

    public RewardData? GetRewardData(int id, int index) => _dicData.GetValueOrDefault(id)?.GetRewardData(index);

    /// <summary>The step that the value has reached; null before the first.</summary>
    public RewardData? GetRewardDataList(int id, int value) => _dicData.GetValueOrDefault(id)?.GetRewardDataByCriteriaValue(value);

    public override void CalcData()
    {
        base.CalcData();
        _dicGroupData.Clear();
        foreach (var group in Indexed.GroupBy(row => row._group))
        {
            _dicGroupData[group.Key] = new(group.Select(row => KeyValuePair.Create(row._id, row)));
        }
    }

    private static List<Data> Offered(IEnumerable<Data> rows, DateTime time, bool isAllStep) =>
    [
        .. rows.Where(row => time.IsBetween(row._startDate, row._endDate) && (isAllStep || row._step <= 1))
            .OrderBy(row => row._order),
    ];

    private static Data? LogMissing(int key, [CallerMemberName] string operation = "")
    {
        Log.Normal($"No Data - {nameof(DesignSpecialMission)}.{operation} - {key}");
        return null;
    }

    /// <summary>One step: the value that it needs, and its two rewards.</summary>
    public sealed class RewardData(int criteriaValue, ItemReward normalReward, ItemReward premiumReward)
    {
        public readonly int _criteriaValue = criteriaValue;
        public readonly ItemReward _normalReward = normalReward;
        public readonly ItemReward _premiumReward = premiumReward;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _order = r.Int("order");
        public readonly int _buttonName = r.Int("buttonName");
        public readonly int _description = r.Int("description");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>1: the player's team level counts; else the progress that is kept for the mission.</summary>
        public readonly int _criteriaType = r.Int("criteriaType");

        public readonly int _criteriaCondition = r.Int("criteriaCondition");
        public readonly int _stepGroup = r.Int("stepGroup");
        public readonly int _step = r.Int("step");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);
        public readonly int _group = r.Int("group");
        public readonly int _groupName = r.Int("groupName");
        private readonly List<RewardData> _rewards = Rewards(r);

        /// <summary>Null for a mission without steps.</summary>
        public List<RewardData>? GetRewardDataList() => _rewards.Count > 0 ? _rewards : null;

        public RewardData? GetRewardData(int index) => index >= 0 && index < _rewards.Count ? _rewards[index] : null;

        public RewardData? GetRewardDataByCriteriaValue(int value) => _rewards.TakeWhile(step => step._criteriaValue <= value).LastOrDefault();

        public Data? GetPrevStepData() => TableManager.Get<DesignSpecialMission>()?.GetData(_stepGroup, _step - 1);

        /// <summary>Whether the player is there: by team level, or by the progress kept, null for none yet.</summary>
        public bool CheckCriteria(long criteriaValue, int teamLevel, long? lastValue) =>
            (_criteriaType == (int)DesignCriteria.Data.TYPE.Lv ? teamLevel : lastValue) >= criteriaValue;

        private static List<RewardData> Rewards(RowReader r)
        {
            var needs = r.Ints("criteriaValue");
            var normal = r.Rewards("rewardItemType", "rewardItemValue");
            var premium = r.Rewards("premiumRewardItemType", "premiumRewardItemValue");
            return normal.Count >= needs.Count && premium.Count >= needs.Count
                ? [.. needs.Select((need, i) => new RewardData(need, normal[i], premium[i]))]
                : throw r.Error("criteriaValue", "needs a normal and a premium reward for each step.");
        }
    }
}
