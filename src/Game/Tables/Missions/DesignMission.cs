namespace Brimoth;

/// <summary>Groups of missions that are open for a time, some of them for some players only.</summary>
public sealed class DesignMission()
    : KeyTable<int, DesignMission.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    public const int Personal = 2;

    private Dictionary<int, List<Data>> _dicStepGroupData = [];
    private Dictionary<(int Group, int Step), Data> _dicStepData = [];

    public List<Data> GetMissionListGroup(int stepGroup) => _dicStepGroupData.GetValueOrDefault(stepGroup) ?? [];

    public Data? GetPrevStep(int id) => AtOffset(id, -1);

    public Data? GetNextStep(int id) => AtOffset(id, 1);

    /// <summary>
    /// The groups open now, of one category or of all (-1). Personal ones with a time limit count from the player's own
    /// start, which <paramref name="startOf"/> tells; null when the player has not begun.
    /// </summary>
    public List<Data> GetMissionList(int category, Func<int, DateTime?>? startOf = null) =>
        [.. Open(category, startOf).OrderBy(row => row._order)];

    /// <summary>The same, without those that are meant for new or returning players when this one is neither.</summary>
    public List<Data> GetMissionList(CUser user, DateTime prevConnectTime, int category, Func<int, DateTime?>? startOf = null) =>
    [
        .. Open(category, startOf)
            .Where(row => Audience.Includes(row._conditionType, row._conditionValue, user, prevConnectTime))
            .OrderBy(row => row._order),
    ];

    /// <summary>The groups open now that start over each day.</summary>
    public List<Data> GetDailyMissionList()
    {
        var now = Util.GetCurrentTime();
        return [.. Indexed.Where(row => row._replay && row.IsOpenTime(now)).OrderBy(row => row._order)];
    }

    public int SortMission(Data a, Data b) => a._order.CompareTo(b._order);

    public override void CalcData()
    {
        base.CalcData();
        _dicStepGroupData = GroupRows(row => row._stepGroup, Indexed.Where(row => row._stepGroup >= 1));
        _dicStepData = IndexBy(row => (row._stepGroup, row._step), rows: Indexed.Where(row => row._stepGroup >= 1));
    }

    private Data? AtOffset(int id, int offset) =>
        GetData(id) is { } row ? _dicStepData.GetValueOrDefault((row._stepGroup, row._step + offset)) : null;

    private IEnumerable<Data> Open(int category, Func<int, DateTime?>? startOf)
    {
        var now = Util.GetCurrentTime();
        return Indexed.Where(row => (category < 0 || row._category == category)
            && (category == Personal && row._timeLimit > 0 && startOf?.Invoke(row._id) is { } start
                ? now < start.AddHours(row._timeLimit)
                : row.IsOpenTime(now)));
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);
        public readonly ConditionType _conditionType = r.Enum<ConditionType>("conditionType");

        /// <summary>Depends on the kind of condition: a number of days, a stage or a level.</summary>
        public readonly int _conditionValue = r.Int("conditionValue");

        public readonly int _category = r.Int("category");
        public readonly int _order = r.Int("order");
        public readonly int _buttonName = r.Int("buttonName");
        public readonly int _name = r.Int("name");
        public readonly bool _replay = r.Int("replay") != 0;

        /// <summary>Starts over on Monday.</summary>
        public readonly bool _isWeekly = r.Flag("weekly");

        public readonly int _stepGroup = r.Int("stepGroup");
        public readonly int _step = r.Int("step");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>The menu button under which the group is listed.</summary>
        public readonly int _location = r.Int("location");

        public readonly string _prefabName = r.Text("prefabName");
        public readonly string _rewardPrefabName = r.Text("rewardPrefabName");
        public readonly int _mailBoxID = r.Int("mailboxID");

        /// <summary>Hours that a personal group stays open from the player's own start.</summary>
        public readonly int _timeLimit = r.Int("timeLimit");

        public enum ConditionType
        {
            All = 1,
            NewUser = 2,
            ReturnUser = 3,
            Stage = 4,
            Level = 5,
        }

        public bool IsPersonal => _category == Personal;

        public bool IsOpenTime(DateTime time) => time.IsBetween(_startDate, _endDate);

        /// <summary>Whether the player may begin the group by himself. Those for new and returning players come from the server.</summary>
        public bool IsUnlocked(int teamLevel, IStageRecords stages) => _conditionType switch
        {
            ConditionType.All => true,
            ConditionType.Level => teamLevel >= _conditionValue,
            ConditionType.Stage => stages.IsClearStage(_conditionValue),
            _ => false,
        };
    }
}
