namespace Brimoth;

/// <summary>Keep marks: their bonuses and what opens them.</summary>
public sealed class DesignKeepMark() : KeyTable<int, DesignKeepMark.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int keepMarktype = r.Int("keepMarktype");
        public readonly int needCharacterLevel = r.Int("needCharacterLevel");

        /// <summary>Another keep mark and the level that it needs; empty for none.</summary>
        public readonly List<int> needkeepMark = r.Ints("needkeepMark");

        public readonly bool hidden = r.Flag("hidden");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
        public readonly int needItem = r.Int("needItem");
        public readonly int maxLevel = r.Int("maxLevel");
        private readonly BonusCache _contentsFunctionLevelData = new();

        /// <summary>The base bonuses times the level's factor; a level without row leaves them as they are.</summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) => _contentsFunctionLevelData.Find(level)
            ?? _contentsFunctionLevelData.Add(level, _contentsFunctionData.Grown(steps: 0, GetFactor(level)));

        private float GetFactor(int level) => TableManager.Get<DesignKeepMarkEnchant>()?.GetData(keepMarktype, level)?.multiplyValue ?? 1;
    }
}
