namespace Brimoth;

/// <summary>What making a treasure costs, from so many owned ones on. Counts stand in rising order.</summary>
public sealed class DesignTreasurePrice : Table<DesignTreasurePrice.Data>
{
    /// <summary>Every item that some treasure costs, in order of first appearance.</summary>
    public List<int> _needTypeList = [];

    public Data? GetData(int treasureCount) => _data.FindLast(row => row.treasureCount <= treasureCount);

    public override void CalcData() => _needTypeList = [.. _data.SelectMany(row => row._needItem.Keys).Distinct()];

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int treasureCount = r.Int("treasureCount");
        public readonly OrderedDictionary<int, long> _needItem = r.Cost();
    }
}
