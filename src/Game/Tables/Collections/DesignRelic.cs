/*
 * Finds relics by id or by group, and works out a relic's bonuses at a level with the help of
 * DesignRelicLevel. CalcData builds the groups, so FindGroup returns null until it has run. Last
 * level and bonuses are worked out on first use and then remembered on the row.
 */
namespace Brimoth;

/// <summary>Relics, each tied to a stage of its group's world.</summary>
public sealed class DesignRelic() : KeyTable<int, DesignRelic.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<int, List<Data>> _dicGroupData = [];

    public List<Data>? FindGroup(int group) => _dicGroupData.GetValueOrDefault(group);

    public override void CalcData()
    {
        base.CalcData();
        _dicGroupData = GroupRows(row => row._relicGroup, Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _relicGroup = r.Int("relicGroup");
        public readonly int _stage = r.Int("stage");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();

        /// <summary>What one missing unit of the material costs in premium currency.</summary>
        public readonly float _needItemRubyValue = r.Float("needItemRubyValue");

        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();
        private readonly BonusCache _contentsFunctionLevelData = new();
        /// <summary>
        /// 0 means not known yet: a positive result is kept, while a relic without levels is looked
        /// up again on each call.
        /// </summary>
        private int _lastLevel;

        /// <summary>0 for a relic that has none.</summary>
        public int LastLevel =>
            _lastLevel > 0 ? _lastLevel : _lastLevel = TableManager.Get<DesignRelicLevel>()?.GetMaxLevel(_id) ?? 0;

        /// <summary>Null for a level without row.</summary>
        public List<ContentsFunctionData>? GetContentsFunction(int level) => _contentsFunctionLevelData.Find(level) ?? CacheBonuses(level);

        /// <summary>
        /// The base bonuses grow by level - 1 steps with the row's factor, so level 1 passes 0
        /// steps and level 5 passes 4. Without a row nothing is added to the cache.
        /// </summary>
        private List<ContentsFunctionData>? CacheBonuses(int level) => TableManager.Get<DesignRelicLevel>()?.GetData(_id, level) is { } row
            ? _contentsFunctionLevelData.Add(level, _contentsFunctionData.Grown(level - 1, row._multiplyValue))
            : null;
    }
}
