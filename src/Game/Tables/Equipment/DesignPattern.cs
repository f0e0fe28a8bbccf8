namespace Brimoth;

/// <summary>Patterns: pieces to wear, level and merge within their group.</summary>
public sealed class DesignPattern()
    : IdTrackTable<DesignPattern.Data>(r => new Data(r), row => row.id, row => row.patternGroup, row => row.grade, unique: true)
{
    protected override IEnumerable<Data> Tracked => _data;

    public Data? FindPatternGroupGrade(int patternGroup, int grade) => GetData(patternGroup, grade);

    public Dictionary<int, Data>? GetPatternGroupGrade(int patternGroup) => GetTrack(patternGroup);

    public sealed class Data(RowReader r) : TrackRow<Data>
    {
        public readonly int id = r.Int("id");
        public readonly int patternGroup = r.Int("patternGroup");
        public readonly int name = r.Int("name");
        public readonly int grade = r.Int("grade");

        /// <summary>Also the slot in which it is worn, from 1.</summary>
        public readonly int shape = r.Int("shape");

        public readonly int pattern = r.Int("pattern");
        public readonly int maxLevel = r.Int("maxLevel");
        public readonly int levelUpType = r.Int("levelUpType");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        public readonly List<ContentsFunctionData> _gradeContentsFunctionData = r.BonusesIfEqual("grade");

        /// <summary>How many others a merge takes; the next three columns say what they must share with this one.</summary>
        public readonly int combineConditionCount = r.Int("combineConditionCount");

        public readonly int combineConditionGrade = r.Int("combineConditionGrade");
        public readonly int combineConditionShape = r.Int("combineConditionShape");
        public readonly int combineConditionPattern = r.Int("combineConditionPattern");
        private readonly BonusCache _contentsFunctionLevelData = new();

        /// <summary>The same group some grades on; 1 gives the result of a merge.</summary>
        public Data? FindGrade(int offset) => AtOffset(offset);

        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _contentsFunctionLevelData.GetGrown(_contentsFunctionData, level);

        public bool MergeMaterialCheck(Data target) =>
            (combineConditionGrade != 1 || target.grade == grade)
            && (combineConditionShape != 1 || target.shape == shape)
            && (combineConditionPattern != 1 || target.pattern == pattern);
    }
}
