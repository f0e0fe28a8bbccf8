namespace Brimoth;

/// <summary>Labyrinth events: the first floor, the dates, what a step costs and what the way through pays.</summary>
public sealed class DesignLabyrinth() : KeyTable<int, DesignLabyrinth.Data>(r => new Data(r), row => row.id)
{
    /// <summary>What runs now, in order; null for nothing.</summary>
    public List<Data>? GetActiveList()
    {
        var now = Util.GetCurrentTime();
        List<Data> open = [.. _data.Where(row => row._startDate <= now && now <= row._endDate).OrderBy(row => row.order)];
        return open.Count > 0 ? open : null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int initStage = r.Int("initStage");
        public readonly int order = r.Int("order");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int name = r.Int("name");
        public readonly int needItem = r.Int("needItem");
        public readonly int needItemValue = r.Int("needItemValue");
        public readonly int mailId = r.Int("mailId");

        /// <summary>Floors to pass for the reward.</summary>
        public readonly int clearRewardStage = r.Int("clearRewardStage");

        public readonly int clearRewardItemType = r.Int("clearRewardItemType");
        public readonly long clearRewardItemValue = r.Long("clearRewardItemValue");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);
    }
}

/// <summary>The floors of the labyrinths.</summary>
public sealed class DesignLabyrinthStage() : KeyTable<int, DesignLabyrinthStage.Data>(r => new Data(r), row => row.id)
{
    public override void GlobalCalcData()
    {
        var maps = TableManager.Get<DesignLabyrinthStageMap>()
            ?? throw new TableException(nameof(DesignLabyrinthStage), 0, "", "No DesignLabyrinthStageMap.");
        foreach (var row in _data)
        {
            var map = maps.GetData(row.id)
                ?? throw new TableException(nameof(DesignLabyrinthStage), 0, "id", $"No DesignLabyrinthStageMap {row.id}");
            row._cellType.Clear();
            row._cellValue.Clear();
            for (var cell = 0; cell < DesignLabyrinthStageMap.Cells; cell++)
            {
                row._cellType.AddRange(map.Values.Select(mapRow => mapRow.cellType[cell]));
                row._cellValue.AddRange(map.Values.Select(mapRow => mapRow.cellValue[cell]));
            }
        }
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");

        /// <summary>Treasures show what they hold.</summary>
        public readonly bool isPrefixed = r.Flag("isPrefixed");

        public readonly int mainRewardItemType = r.Int("mainRewardItemType");
        public readonly long mainRewardItemValue = r.Long("mainRewardItemValue");
        public readonly List<int> rewardItemType = r.Ints("rewardItemType");
        public readonly List<long> rewardItemValue = r.Longs("rewardItemValue");
        public readonly List<int> rewardItemSeed = r.Ints("rewardItemSeed");
        public readonly List<int> rewardItemLimitCount = r.Ints("rewardItemLimitCount");

        /// <summary>Map row, then cell.</summary>
        public readonly List<int> startPosition = r.Ints("startPosition");

        /// <summary>The kinds of all cells: the first of each map row, then the second of each, and so on.</summary>
        public readonly List<int> _cellType = [];

        public readonly List<int> _cellValue = [];
    }
}

/// <summary>The cells of each floor, eight to a map row.</summary>
public sealed class DesignLabyrinthStageMap : Table<DesignLabyrinthStageMap.Data>
{
    public const int Cells = 8;

    private Dictionary<int, SortedDictionary<int, Data>> _dicData = [];

    /// <summary>A floor's map rows by number, in rising order; null for an unknown floor.</summary>
    public SortedDictionary<int, Data>? GetData(int id) => _dicData.GetValueOrDefault(id);

    public Data? GetData(int id, int mapRow) => GetData(id)?.GetValueOrDefault(mapRow);

    /// <summary>The floor's first cell of a kind, map row by map row; null when it has none.</summary>
    public (int X, int Y, int Value)? FindCell(int id, Data.CellType type) =>
        GetData(id)?.Values.FirstOrDefault(row => row.cellType.Contains((int)type)) is { } found && found.cellType.IndexOf((int)type) is var y
            ? (found.mapRow, y, found.cellValue[y])
            : null;

    public override void CalcData() => _dicData = Groups(row => row.id).ToDictionary(
        floor => floor.Key, floor => new SortedDictionary<int, Data>(Unique(row => row.mapRow, floor.Value)));

    protected override Data Read(RowReader row) => new(row);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int mapRow = r.Int("mapRow");

        /// <summary>A <see cref="CellType"/> for each cell.</summary>
        public readonly List<int> cellType = EightOf(r, "cellType");

        public readonly List<int> cellValue = EightOf(r, "cellValue");

        public enum CellType
        {
            Normal = 0,
            Treasure = 1,
            AP = 2,
            Exit = 3,
            MainReward = 4,
            Max = 5,
        }

        private static List<int> EightOf(RowReader r, string column) =>
            r.Ints(column) is { Count: >= Cells } list ? list : throw r.Error(column, $"needs {Cells} entries.");
    }
}
