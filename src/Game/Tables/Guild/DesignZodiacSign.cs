namespace Brimoth;

/// <summary>The signs, trees of bonuses to buy.</summary>
public sealed class DesignZodiacSign() : KeyTable<int, DesignZodiacSign.Data>(r => new Data(r), row => row.id)
{
    /// <summary>Every item that some sign costs, in order of first appearance.</summary>
    public List<int> _needTypeList = [];

    private Dictionary<int, SortedDictionary<int, Data>> _dicCategoryData = [];

    /// <summary>A category's signs by rising id; null for an unknown one.</summary>
    public SortedDictionary<int, Data>? GetCategory(int category) => _dicCategoryData.GetValueOrDefault(category);

    public Data? GetCategoryFirst(int category) => GetCategory(category)?.Values.First();

    public override void CalcData()
    {
        base.CalcData();
        _needTypeList = [.. Indexed.SelectMany(row => row._needItems.Keys).Distinct()];
        _dicCategoryData = GroupRows(row => row.category, Indexed).ToDictionary(
            category => category.Key, category => new SortedDictionary<int, Data>(IndexByUnique(row => row.id, category.Value)));
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int category = r.Int("category");
        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>The sign that comes first; below 1 for none.</summary>
        public readonly int needId = r.Int("needId");

        public readonly OrderedDictionary<int, long> _needItems = r.Cost();
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
    }
}
