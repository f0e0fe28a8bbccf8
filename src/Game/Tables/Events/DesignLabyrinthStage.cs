/*
 * Holds the floors and gives each a flat copy of its map. GlobalCalcData fetches the cells from
 * DesignLabyrinthStageMap, whose own CalcData must have run by then, and fills the two cell lists
 * that start out empty in each row. A missing map table or a floor without a map stops the load
 * with an exception.
 */
namespace Brimoth;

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
            // Empties the lists first, so that a second run doesn't append the cells again.
            row._cellType.Clear();
            row._cellValue.Clear();
            // The outer loop runs over cells and the inner one over map rows, so a cell lies at
            // cell * map rows + row position, both from 0. With 3 map rows, cell 4 of the second
            // row is at 4 * 3 + 1 = 13.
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

        /// <summary>
        /// Runs parallel to _cellType: the same index means the same cell.
        /// </summary>
        public readonly List<int> _cellValue = [];
    }
}
