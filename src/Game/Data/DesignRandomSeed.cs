namespace Brimoth;

/// <summary>Numbers from 1 to 10000, drawn once for all: client and server read them by position and so roll alike.</summary>
public sealed class DesignRandomSeed : Table<DesignRandomSeed.Data>
{
    public Dictionary<int, Data> _dicData = [];

    public Data? GetData(int id) => _dicData.GetValueOrDefault(id);

    public override void CalcData() => _dicData = First(r => r._id);

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _value = r.Int("value");
    }
}
