/*
 * Holds the account upgrades and works out the bonus that each gives at a level. CalcData groups
 * the rows by type and builds two reverse lookups, from a team level and from a required upgrade
 * to the ids that depend on it. A row has only a base value and a growth value; the factor for a
 * level comes from DesignUpgradeLevel, found by _levelupType. Each row keeps the bonuses it has
 * made, level by level.
 */
namespace Brimoth;

/// <summary>Bonuses of the account that are levelled with a currency.</summary>
public sealed class DesignUpgrade() : KeyTable<int, DesignUpgrade.Data>(r => new Data(r), row => row._id)
{
    /// <summary>Preset slots.</summary>
    public const int _maxSlot = 3;

    private Dictionary<Data.Type, List<Data>> _dicTypeData = [];
    private Dictionary<int, List<int>> _dicNeedCharacterLevelData = [];
    private Dictionary<int, List<int>> _dicNeedUpgradeLevelData = [];

    public List<Data>? GetDataList(Data.Type type) => _dicTypeData.GetValueOrDefault(type);

    /// <summary>
    /// Makes a new sorted list on each call, so the caller may change the list without touching the
    /// table.
    /// </summary>
    public List<Data> GetSort() => [.. Ordered(_data)];

    /// <summary>
    /// The same order as Ordered: by _order, then by id where _order is equal.
    /// </summary>
    public int Sort(Data a, Data b) => (a._order, a._id).CompareTo((b._order, b._id));

    /// <summary>The upgrades that open at that team level; null for none.</summary>
    public List<int>? FindNeedCharacterLevelData(int teamLevel) => _dicNeedCharacterLevelData.GetValueOrDefault(teamLevel);

    /// <summary>The upgrades that need this one; null for none.</summary>
    public List<int>? FindNeedUpgradeLevelData(int id) => _dicNeedUpgradeLevelData.GetValueOrDefault(id);

    public override void CalcData()
    {
        base.CalcData();
        _dicTypeData = GroupRows(row => row._type, Ordered(Indexed));
        // Upgrades that need level 1 or less are left out, so a lookup for level 1 returns null
        // even if such upgrades exist.
        _dicNeedCharacterLevelData = Ids(GroupRows(row => row._needCharacterLevel, Indexed.Where(row => row._needCharacterLevel > 1)));
        // The filter also guards the index: _needUpgrade[0], the id of the required upgrade, would
        // throw on an empty list.
        _dicNeedUpgradeLevelData = Ids(GroupRows(row => row._needUpgrade[0], Indexed.Where(row => row._needUpgrade.Count > 0)));

        static Dictionary<int, List<int>> Ids(Dictionary<int, List<Data>> groups) =>
            groups.ToDictionary(group => group.Key, group => group.Value.ConvertAll(row => row._id));
    }

    private static IEnumerable<Data> Ordered(IEnumerable<Data> rows) => rows.OrderBy(row => row._order).ThenBy(row => row._id);

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _miniSprite = r.Sprite("mini");
        public readonly Type _type = r.Enum<Type>("type");
        public readonly int _order = r.Int("order");
        public readonly int _needCharacterLevel = r.Int("needCharacterLevel");

        /// <summary>Another upgrade and the level that it needs; empty for none.</summary>
        public readonly List<int> _needUpgrade = r.Ints("needUpgrade");

        public readonly int _description = r.Int("description");
        public readonly int _contentsFunctionType = r.Int("contentsFunctionType");
        public readonly int _contentsFunctionCondition = r.Int("contentsFunctionCondition");
        public readonly float _contentsFunctionValue = r.Float("contentsFunctionValue");
        public readonly float _contentsFunctionPlusValue = r.Float("contentsFunctionPlusValue");
        public readonly int _levelupType = r.Int("levelupType");
        public readonly int _priceMultiplyValue = r.Int("priceMultiplyValue");

        /// <summary>Not listed until it is open.</summary>
        public readonly bool _hidden = r.Flag("hidden");

        private readonly BonusCache _contentsFunctionLevelData = new();

        public enum Type
        {
            Stat = 1,
            Upgrade = 2,
            Max = 3,
        }

        /// <summary>
        /// Takes the curve's row count as its last level: with 50 rows it looks up level 50. Levels
        /// must therefore run from 1 without gaps, or the lookup can miss and give 0. An unknown
        /// curve or a missing table gives 0 too.
        /// </summary>
        public int MaxLevel() => TableManager.Get<DesignUpgradeLevel>()?.FindMaxLevel(_levelupType)?._level ?? 0;

        /// <summary>In decimals, so that 0.1 + 0.1 x 3 is 0.4; 0 below level 1.</summary>
        public double GetFunctionValue(int level) =>
            level >= 1 && TableManager.Get<DesignUpgradeLevel>()?.GetData(_levelupType, level) is { } row
                ? (double)((decimal)_contentsFunctionValue + ((decimal)_contentsFunctionPlusValue * (decimal)row._multiplyValue))
                : 0;

        /// <summary>
        /// Makes the bonus on the first request for a level and stores it as a list of one, hence
        /// the [0]. The value is fixed from then on, so DesignUpgradeLevel must be loaded before
        /// the first call.
        /// </summary>
        public ContentsFunctionData GetContentsFunction(int level) =>
            (_contentsFunctionLevelData.Find(level) ?? _contentsFunctionLevelData.Add(level, [MakeBonus(level)]))[0];

        /// <summary>
        /// With a base value of 5, a growth value of 2 and a level factor of 3, _value is 5 + 2 x 3
        /// = 11. Below level 1 a bonus is still made, with the value 0.
        /// </summary>
        private ContentsFunctionData MakeBonus(int level) =>
            new() { _designId = _contentsFunctionType, _condition = _contentsFunctionCondition, _value = GetFunctionValue(level) };
    }
}
