/*
 * Loads the legends and answers what a given level of one costs and grants. CalcData lets the base
 * index the rows, then derives the category groups and the list of level-up items, and sorts _data
 * for display order last. FindCategory relies on those groups, so it finds nothing before CalcData
 * has run. Each row computes level values on request and caches its bonus lists, but not its
 * costs.
 */
namespace Brimoth;

/// <summary>Skins, weapons and cores: what they cost, grant and change in the look of skills.</summary>
public sealed class DesignLegend() : KeyTable<int, DesignLegend.Data>(r => new Data(r), row => row._id)
{
    /// <summary>Every item that some level costs, in order of first appearance.</summary>
    public List<int> _needTypeList = [];

    /// <summary>
    /// CalcData replaces the whole dictionary, so a reference taken earlier does not see the new
    /// groups.
    /// </summary>
    private Dictionary<Data.Category, List<Data>> _dicCategoryData = [];

    /// <summary>
    /// Null for a category without rows, so callers need a check before they loop.
    /// </summary>
    public List<Data>? FindCategory(Data.Category category) => _dicCategoryData.GetValueOrDefault(category);

    public override void CalcData()
    {
        base.CalcData();
        // OrderBy is stable: rows of equal _order go into the grouping in the sequence they had.
        _dicCategoryData = GroupRows(row => row._category, Indexed.OrderBy(row => row._order));
        // Only level-up costs go in; items that appear just in _needItem are left out.
        _needTypeList = [.. Indexed.SelectMany(row => row._levelUpNeedItemType).Distinct()];
        // List.Sort is not stable, so rows of equal _order may change places here.
        _data.Sort((a, b) => a._order.CompareTo(b._order));
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _order = r.Int("order");
        public readonly int _name = r.Int("name");
        public readonly Category _category = r.Enum<Category>("category");
        public readonly int _legendGrade = r.Int("legendGrade");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();

        /// <summary>The first item of the price; 0 when the legend is free.</summary>
        public readonly int _needItemId = r.Ints("needItemType").FirstOrDefault();

        public readonly List<int> _levelUpNeedItemType = r.Ints("levelUpNeedItemType");
        /// <summary>
        /// Must have at least as many entries as the item types: three types with two values stop
        /// the load, while a fourth value would load and stay unused by GetLevelUpNeedItem.
        /// </summary>
        public readonly List<long> _levelUpNeedItemValue = r.ParallelList("levelUpNeedItemType", "levelUpNeedItemValue", r.Longs);
        public readonly List<float> _levelUpNeedItemPlusValue = r.ParallelList("levelUpNeedItemType", "levelUpNeedItemPlusValue", r.Floats);
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.GrowingBonuses();

        /// <summary>0: the legend gains no fame.</summary>
        public readonly int _fameUpType = r.Int("fameUpType");

        public readonly int _characterId = r.Int("characterId");
        public readonly bool _isWeaponImg = r.Flag("isWeaponImg");
        public readonly int _randomOptionHaveEffectType = r.Int("randomOptionHaveEffectType");
        public readonly List<int> _randomOptionOpenCondition = r.Ints("randomOptionOpenCondition");
        public readonly int _randomOptionPriceType = r.Int("randomOptionPriceType");
        public readonly int _randomOptionRandomType = r.Int("randomOptionRandomType");
        public readonly TextureData _textureData = r.Texture("weaponSkinFolder", "weaponSkinSprite");

        /// <summary>
        /// Cost serves here as a general reader of pairs, skill id to effect. A skill listed twice
        /// or lists of unequal length stop the load, and effects are held as long until the lookup
        /// casts them.
        /// </summary>
        private readonly OrderedDictionary<int, long> _overrideCastingSkillEffect =
            r.Cost("castingEffectOverrideSkill", "overrideCastingEffect");

        private readonly BonusCache _contentsFunctionLevelData = new();

        /// <summary>
        /// Max is 4 but Trial and Event lie above it, so it cannot serve as an upper bound in a
        /// loop.
        /// </summary>
        public enum Category
        {
            Normal = 1,
            Weapon = 2,
            WeaponCore = 3,
            Max = 4,
            Trial = 5,
            Event = 6,
        }

        /// <summary>
        /// Level 1 gives the base values; a base of 10 that gains 2 gives 10 + 2 * 3 = 16 at level
        /// 4. The list is the cached one, so copy it before changing it.
        /// </summary>
        public List<ContentsFunctionData> GetContentsFunction(int level) =>
            _contentsFunctionLevelData.GetGrown(_contentsFunctionData, level);

        /// <summary>What reaching the level costs, in single precision.</summary>
        public OrderedDictionary<int, long> GetLevelUpNeedItem(int level)
        {
            // Built anew on each call, so the caller owns the result.
            var cost = new OrderedDictionary<int, long>(_levelUpNeedItemType.Count);
            for (var i = 0; i < _levelUpNeedItemType.Count; i++)
            {
                // With 100 and a growth of 2.5, level 5 costs 100 + 2.5 * 4 = 110. Only the growth
                // is computed as float, which can lose units above 2^24. Add throws when an item
                // id is repeated.
                cost.Add(_levelUpNeedItemType[i],
                    _levelUpNeedItemValue[i] + Num.ToLong(_levelUpNeedItemPlusValue[i] * (level - 1)));
            }

            return cost;
        }

        /// <summary>The effect that the skill shows while the legend is worn; 0 for its own.</summary>
        public int GetOverrideCastingSkillEffect(int skillId) =>
            _overrideCastingSkillEffect.TryGetValue(skillId, out var effect) ? (int)effect : 0;
    }
}
