/*
 * Indexes achievement rows by step group, by group and step, by criterion type, by day and by
 * category. CalcData builds these lookups from the rows that the id index kept, and the getters
 * only read them, so it has to run before a query. A row finds its neighbouring steps by asking
 * TableManager for this same table. The seven-day missions are the rows of category New7Day, and
 * the first row of each of their step groups also answers for the completion rewards.
 */
namespace Brimoth;

/// <summary>
/// Achievements, each a group of steps; also the missions of the first seven days, a group for each day.
/// </summary>
public sealed class DesignAchievement()
    : KeyTable<int, DesignAchievement.Data>(r => new Data(r), row => row._id, logDuplicates: true)
{
    /// <summary>Days for which the seven-day missions stay open.</summary>
    public const int NEW_7D_MISSION_PERIOD = 11;

    /// <summary>
    /// Holds groups from 1 up. GetStepGroup hands out the stored list itself, so callers must not
    /// change it.
    /// </summary>
    private Dictionary<int, List<Data>> _dicStepGroupData = [];
    private Dictionary<int, List<Data>> _dicCriteriaData = [];
    /// <summary>
    /// Keyed by the day alone, whatever the category of the row.
    /// </summary>
    private Dictionary<int, List<Data>> _dicDayAchievemtData = [];
    /// <summary>
    /// Each category with its step groups, each group once. Numbers below 1 stay in, since this is
    /// built without the filter of the step lookups.
    /// </summary>
    private Dictionary<int, List<int>> _dicCategoryData = [];
    private Dictionary<(int Group, int Step), Data> _dicStepData = [];

    public List<Data>? GetStepGroup(int stepGroup) => _dicStepGroupData.GetValueOrDefault(stepGroup);

    public Data? GetStep(int stepGroup, int step) => _dicStepData.GetValueOrDefault((stepGroup, step));

    public Data? GetPrevStep(int achievement_id) => GetData(achievement_id)?.GetPrevStep();

    public Data? GetNextStep(int achievement_id) => GetData(achievement_id)?.GetNextStep();

    public List<Data>? GetMissionListFromCriteria(int criteriaType) => _dicCriteriaData.GetValueOrDefault(criteriaType);

    /// <summary>The step groups of a category, in order of first appearance.</summary>
    public List<int>? GetCategoryGroupList(int category)
    {
        if (_dicCategoryData.TryGetValue(category, out var groups))
        {
            return groups;
        }

        // A category without rows gives null, not an empty list, so callers have to test for it.
        Log.Normal("No Category Achievement");
        return null;
    }

    /// <summary>
    /// Scans the rows on each call and returns a new list, which the caller may change.
    /// </summary>
    public List<Data> GetDaliyList() => _data.FindAll(row => row._replay == 1);

    /// <summary>
    /// Checks first that some seven-day mission exists; without one the result is null even if rows
    /// carry that day number.
    /// </summary>
    public List<Data>? GetDayAchievementGroup(int day) =>
        _dicCategoryData.ContainsKey((int)Data.CategoryType.New7Day) ? _dicDayAchievemtData.GetValueOrDefault(day) : null;

    /// <summary>
    /// Compares the day with the first row of each seven-day group, so a day set only on a later
    /// row is not found.
    /// </summary>
    public Data? GetDayCompleteReward(int day) => FirstOfDays(first => first._day == day);

    /// <summary>The row that carries the reward for all seven days.</summary>
    public Data? GetDayCompleteReward() => FirstOfDays(first => first._completeRewardItemType > 0);

    public override void CalcData()
    {
        // Must come first: Indexed reads the id index that this call fills.
        base.CalcData();
        // Rows below 1 stand alone; without the filter those with the same number, such as 0,
        // would look like steps of one achievement.
        _dicStepGroupData = GroupRows(row => row._stepGroup, Indexed.Where(row => row._stepGroup >= 1));
        _dicStepData = IndexBy(row => (row._stepGroup, row._step), rows: Indexed.Where(row => row._stepGroup >= 1));
        _dicCriteriaData = GroupRows(row => row._criteriaData._type, Indexed);
        _dicDayAchievemtData = GroupRows(row => row._day, Indexed);
        _dicCategoryData = GroupRows(row => row._category, Indexed)
            .ToDictionary(category => category.Key, category => category.Value.Select(row => row._stepGroup).Distinct().ToList());
    }

    /// <summary>
    /// Takes the groups in order and tests row 0 of each. A group number below 1 has no list, so it
    /// yields null and is passed over.
    /// </summary>
    private Data? FirstOfDays(Func<Data, bool> matches) =>
        _dicCategoryData.GetValueOrDefault((int)Data.CategoryType.New7Day)?
            .Select(group => GetStepGroup(group)?[0])
            .FirstOrDefault(first => first is not null && matches(first));

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _order = r.Int("order");
        public readonly CriteriaData _criteriaData = r.Criteria();
        public readonly int _rewardItemType = r.Int("rewardItemType");
        public readonly long _rewardItemValue = r.Long("rewardItemValue");

        /// <summary>Below 1: stands alone.</summary>
        public readonly int _stepGroup = r.Int("stepGroup");

        public readonly int _step = r.Int("step");
        public readonly int _category = r.Int("category");

        /// <summary>Not 0: goes on past its target, and the reward with it.</summary>
        public readonly int _repetition = r.Int("repetition");

        public readonly int _replay = r.Int("replay");
        public readonly int _day = r.Int("day");
        /// <summary>
        /// Above 0 on the first row of a seven-day group, it makes that row a match for
        /// GetDayCompleteReward().
        /// </summary>
        public readonly int _completeRewardItemType = r.Int("completeRewardItemType");
        public readonly long _completeRewardItemValue = r.Long("completeRewardItemValue");

        /// <summary>The stage whose clearing opens it; below 1 for none.</summary>
        public readonly int _openClearStage = r.Int("openClearStage");

        public enum CategoryType
        {
            Day = 1,
            Repetition = 2,
            StepUp = 3,
            New7Day = 4,
        }

        public bool IsSevenDay => _category == (int)CategoryType.New7Day;

        /// <summary>
        /// Goes through GetData, so the row comes back with its description in the current
        /// language, or null when the type is unknown.
        /// </summary>
        public DesignCriteria.Data? GetDesignCriteria() => TableManager.Get<DesignCriteria>()?.GetData(_criteriaData._type);

        /// <summary>The reward for reaching the target that many times.</summary>
        public List<ItemReward> GetRewardList(long x) => [new ItemReward(_rewardItemType, Num.Multiply(x, _rewardItemValue))];

        public bool CheckCondition(int condition1, int condition2) => _criteriaData.MatchesFirst(condition1);

        /// <summary>
        /// Asks for the same group with the step one higher: group 3, step 2 looks up (3, 3). A gap
        /// in the steps therefore ends the chain with null.
        /// </summary>
        public Data? GetNextStep() => AtOffset(1);

        public Data? GetPrevStep() => AtOffset(-1);

        private Data? AtOffset(int offset) =>
            _stepGroup < 1 ? null : TableManager.Get<DesignAchievement>()?.GetStep(_stepGroup, _step + offset);
    }
}
