/*
 * Holds the cells under their own id and, grouped by festivalId, as one list per board. CalcData
 * fills the groups, so GetDataFestival finds nothing before it has run.
 */
namespace Brimoth;

/// <summary>The cells of the boards.</summary>
public sealed class DesignFestivalBoardList()
    : KeyTable<int, DesignFestivalBoardList.Data>(r => new Data(r), row => row.id)
{
    private Dictionary<int, List<Data>> _dicDataFestival = [];

    /// <summary>
    /// Gives null, not an empty list, for a board without cells. The list is the stored one, so
    /// changes to it reach all callers.
    /// </summary>
    public List<Data>? GetDataFestival(int festivalId) => _dicDataFestival.GetValueOrDefault(festivalId);

    public override void CalcData()
    {
        base.CalcData();
        _dicDataFestival = GroupRows(row => row.festivalId);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int festivalId = r.Int("festivalId");
        public readonly int rewardItemId = r.Int("rewardItemId");
        public readonly long rewardItemValue = r.Long("rewardItemValue");
        public readonly float posX = r.Float("posX");
        public readonly float posY = r.Float("posY");

        /// <summary>The cell that comes first; below 1 for none.</summary>
        public readonly int needReward = r.Int("needReward");

        public readonly long purchaseValue = r.Long("purchaseValue");
    }
}
