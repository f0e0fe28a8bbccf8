/*
 * Describes the skills that players can own, each row pointing by _skillId to an entry of
 * DesignSkill. CalcData builds the lookups by skill and category and the set of items that passive
 * skills cost, then sorts the rows. GlobalCalcData afterwards fills in the two caps that come from
 * other tables, so those tables must be ready before it runs.
 */
namespace Brimoth;

/// <summary>The skills that a player can own and equip, as against those of monsters.</summary>
public sealed class DesignCharacterSkill() : KeyTable<int, DesignCharacterSkill.Data>(r => new Data(r), row => row._id)
{
    public const int _skillSlot = 10;
    /// <summary>
    /// Equals the two limits below together: 6 + 4 = 10.
    /// </summary>
    public const int _skillEquip = 10;
    public const int _useSkillEquip = 6;
    public const int _useSkillPassiveEquip = 4;

    private Dictionary<int, Data> _dicSkillIdData = [];
    private Dictionary<Data.Category, List<Data>> _dicCategoryData = [];
    private HashSet<int> _passiveGetNeedItem = [];

    public Data? FindSkillId(int skillId) => _dicSkillIdData.GetValueOrDefault(skillId);

    /// <summary>
    /// The rows of one category, or null if it has none. The list is the table's own, so a caller
    /// that wants to reorder it should copy it first.
    /// </summary>
    public List<Data>? GetList(Data.Category category) => _dicCategoryData.GetValueOrDefault(category);

    public bool IsCharacterSkill(int skillId) => _dicSkillIdData.ContainsKey(skillId);

    /// <summary>Whether some passive skill costs the item.</summary>
    public bool IsPassiveSkillGetNeedItem(int itemId) => _passiveGetNeedItem.Contains(itemId);

    /// <summary>The text of a skill that players can own; empty for any other.</summary>
    public string GetDescription(int skillId, IStatOwner? character, int baseSkillLevel, int contentsSkillLevel) =>
        IsCharacterSkill(skillId)
            ? TableManager.Require<DesignSkill>().GetDescription(skillId, character, baseSkillLevel, contentsSkillLevel)
            : "";

    /// <summary>
    /// Compares _order alone. List.Sort isn't stable, so rows with equal _order may end up in
    /// either order.
    /// </summary>
    public int Sort(Data a, Data b) => a._order.CompareTo(b._order);

    public override void CalcData()
    {
        base.CalcData();
        _dicSkillIdData = IndexByUnique(row => row._skillId, Indexed);
        _dicCategoryData = GroupRows(row => row._category, Indexed);
        // Needs the category lists of the line above. Without passive skills the list is null and
        // the set is left empty; an item that several skills cost is held once.
        _passiveGetNeedItem = [.. GetList(Data.Category.Passive)?.SelectMany(row => row._needItem.Keys) ?? []];
        // Sorts _data only. The category lists were built before this and keep the order they were
        // grouped in.
        _data.Sort(Sort);
    }

    /// <summary>
    /// Overwrites the initial caps of 1. If a table isn't there the cap becomes 0, not 1.
    /// </summary>
    public override void GlobalCalcData()
    {
        foreach (var row in _data)
        {
            row._maxFame = TableManager.Get<DesignSkillFameUp>()?.MaxFameUp(row._fameUpType) ?? 0;
            row._maxLimitBreak = TableManager.Get<DesignSkillLimitBreakUp>()?.MaxLimitBreakUp(row._limitBreakUpType) ?? 0;
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly Category _category = r.Enum<Category>("category");
        public readonly int _skillId = r.Int("skillId");
        public readonly int _order = r.Int("order");
        public readonly int _name = r.Int("name");
        public readonly int _skillGrade = r.Int("skillGrade");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
        public readonly int _needSkillBonusLevel = r.Int("needSkillBonusLevel");

        /// <summary>Takes part in the flashing cool-down of a battle.</summary>
        public readonly bool _isFlashing = r.Flag("isFlashing");

        public readonly int _levelUpType = r.Int("levelUpType");
        public readonly int _fameUpType = r.Int("fameUpType");
        public readonly int _limitBreakUpType = r.Int("skillLimitBreakUpType");
        public readonly int _limitBreakLevelType = r.Int("skillLimitBreakLevelType");
        public readonly int _randomOptionHaveEffectType = r.Int("randomOptionHaveEffectType");
        public readonly List<int> _randomOptionOpenCondition = r.Ints("randomOptionOpenCondition");
        public readonly int _randomOptionPriceType = r.Int("randomOptionPriceType");
        public readonly int _randomOptionRandomType = r.Int("randomOptionRandomType");
        public int _maxFame = 1;
        public int _maxLimitBreak = 1;

        public enum Category
        {
            Active = 1,
            Passive = 2,
            Max = 3,
        }
    }
}
