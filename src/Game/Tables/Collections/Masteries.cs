/*
 * Describes the mastery tree: its nodes grouped by page, the price of their levels, and the
 * conditions of the pages. A node's levelupType is the key to its prices in DesignMasteryLevel, so
 * nodes of the same type share them. Bonuses come from the node's own base list and need no level
 * row. GetPage relies on the groups that CalcData builds.
 */
namespace Brimoth;

/// <summary>The nodes of the mastery tree. One owned prerequisite is enough.</summary>
public sealed class DesignMastery() : KeyTable<int, DesignMastery.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _dicPageData = [];

    /// <summary>
    /// Null for a page without nodes.
    /// </summary>
    public List<Data>? GetPage(int page) => _dicPageData.GetValueOrDefault(page);

    public override void CalcData()
    {
        base.CalcData();
        _dicPageData = Groups(row => row.page);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int page = r.Int("page");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly float posX = r.Float("posX");
        public readonly float posY = r.Float("posY");
        public readonly List<int> needMastery = r.Ints("needMastery");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        public readonly int levelupType = r.Int("levelupType");
        public readonly bool skillOutLine = r.Flag("skillOutLine");
        public readonly Color _backgroundColor = r.Color("backGroundColor");
        private readonly BonusLevels _levels = new();

        /// <summary>
        /// Level 1 passes 0 growth steps and level 4 passes 3, so levels are expected to start at
        /// 1. No upper limit is checked here: a level without a price row still gets bonuses.
        /// </summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _levels.Find(level) ?? _levels.Keep(level, _contentsFunctionData.Grown(level - 1));
    }
}

/// <summary>What each level of a node costs.</summary>
public sealed class DesignMasteryLevel()
    : IdTrackTable<DesignMasteryLevel.Data>(r => new Data(r), row => row.id, row => row.levelupType, row => row.level)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? GetLevelData(int levelupType, int level) => GetData(levelupType, level);

    public sealed class Data(RowReader r) : TrackRow<Data>(r.Cost())
    {
        public readonly int id = r.Int("id");
        public readonly int levelupType = r.Int("levelupType");
        public readonly int level = r.Int("level");
    }
}

/// <summary>The pages of the tree, and which page must be how complete before this one is shown or used.</summary>
public sealed class DesignMasteryPage() : KeyTable<int, DesignMasteryPage.Data>(r => new Data(r), row => row.page)
{
    /// <summary>
    /// Each condition is a type with its value, one pair for showing the page and one for using it.
    /// They are only read here; checking them is up to the caller.
    /// </summary>
    public sealed class Data(RowReader r)
    {
        public readonly int page = r.Int("page");
        public readonly int name = r.Int("name");
        public readonly int showConditionType = r.Int("showConditionType");
        public readonly int showConditionValue = r.Int("showConditionValue");
        public readonly int useConditionType = r.Int("useConditionType");
        public readonly int useConditionValue = r.Int("useConditionValue");
    }
}
