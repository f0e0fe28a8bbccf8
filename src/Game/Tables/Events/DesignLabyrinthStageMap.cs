namespace Brimoth;

/// <summary>The cells of each floor, eight to a map row.</summary>
public sealed class DesignLabyrinthStageMap : Table<DesignLabyrinthStageMap.Data>
{
    public const int Cells = 8;

    private Dictionary<int, SortedDictionary<int, Data>> _dicData = [];

    /// <summary>A floor's map rows by number, in rising order; null for an unknown floor.</summary>
    public SortedDictionary<int, Data>? GetData(int id) => _dicData.GetValueOrDefault(id);

    public Data? GetData(int id, int mapRow) => GetData(id)?.GetValueOrDefault(mapRow);

    /// <summary>The floor's first cell of a kind, map row by map row; null when it has none.</summary>
    public (int X, int Y, int Value)? FindCell(int id, Data.CellType type)
    {
        if (GetData(id)?.Values.FirstOrDefault(row => row.cellType.Contains((int)type)) is not { } found)
        {
            return null;
        }

        var cell = found.cellType.IndexOf((int)type);
        return (found.mapRow, cell, found.cellValue[cell]);
    }

    public override void CalcData() => _dicData = GroupRows(row => row.id).ToDictionary(
        floor => floor.Key, floor => new SortedDictionary<int, Data>(IndexByUnique(row => row.mapRow, floor.Value)));

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int mapRow = r.Int("mapRow");

        /// <summary>A <see cref="CellType"/> for each cell.</summary>
        public readonly List<int> cellType = ReadCells(r, "cellType");

        public readonly List<int> cellValue = ReadCells(r, "cellValue");

        public enum CellType
        {
            Normal = 0,
            Treasure = 1,
            AP = 2,
            Exit = 3,
            MainReward = 4,
            Max = 5,
        }

        private static List<int> ReadCells(RowReader r, string column) =>
            r.Ints(column) is { Count: >= Cells } list ? list : throw r.Error(column, $"needs {Cells} entries.");
    }
}
