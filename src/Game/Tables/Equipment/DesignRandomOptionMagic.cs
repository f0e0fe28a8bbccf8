namespace Brimoth;

/// <summary>The magics that a random option can hold, drawn by weight within their kind.</summary>
public sealed class DesignRandomOptionMagic()
    : KeyTable<int, DesignRandomOptionMagic.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _dicTypeData = [];

    /// <summary>All rows of the kind, in the order in which a draw walks them.</summary>
    public List<Data>? FindList(int randomOptionType) => _dicTypeData.GetValueOrDefault(randomOptionType);

    public override void CalcData()
    {
        base.CalcData();
        _dicTypeData = GroupRows(row => row.randomOptionType);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int randomOptionType = r.Int("randomOptionType");
        public readonly int magicGrade = r.Int("magicGrade");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.BonusesIfEqual();
        public readonly int seed = r.Int("seed");
    }
}
