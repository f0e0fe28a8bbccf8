/*
 * Defines festival boards and the cells that belong to them, joined by the festivalId of the cell.
 * GetActiveList picks the boards by date and audience, and GetDataFestival then gives the cells of
 * a board from groups that CalcData builds beforehand.
 */
namespace Brimoth;

/// <summary>Boards of cells that are bought one by one.</summary>
public sealed class DesignFestivalBoard() : KeyTable<int, DesignFestivalBoard.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The boards that the player may see now; null for none.</summary>
    public List<Data>? GetActiveList(CUser user, DateTime prevConnectTime)
    {
        // Read once, so that all boards are compared with the same moment.
        var now = Util.GetCurrentTime();
        // Both ends count as open: a board still shows at exactly _endDate. The dates are tested
        // first, so the audience is checked only for boards that are running.
        var open = _data.FindAll(row => row._startDate <= now && now <= row._endDate
            && Audience.Includes(row.conditionType, row.conditionValue, user, prevConnectTime));
        // Callers must test for null, as an empty list is never returned.
        return open.Count > 0 ? open : null;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly DesignMission.Data.ConditionType conditionType = r.Enum<DesignMission.Data.ConditionType>("conditionType");
        public readonly int conditionValue = r.Int("conditionValue");
        public readonly int order = r.Int("order");
        public readonly int buttonName = r.Int("buttonName");
        public readonly int name = r.Int("name");

        /// <summary>The part of the cells from which the board can start over; 0 for never.</summary>
        public readonly float replay = r.Float("replay");

        public readonly int needItem = r.Int("needItem");
        public readonly int mailId = r.Int("mailId");
        public readonly DateTime _startDate = r.Date("startDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("endDate", DateTime.MaxValue);
    }
}

/// <summary>The cells of the boards.</summary>
public sealed class DesignFestivalBoardList()
    : KeyTable<int, DesignFestivalBoardList.Data>(r => new Data(r), row => row.id)
{
    /// <summary>
    /// Empty until CalcData has run, and replaced as a whole by each run.
    /// </summary>
    private Dictionary<int, List<Data>> _dicDataFestival = [];

    /// <summary>
    /// An unknown board, or one without cells, gives null.
    /// </summary>
    public List<Data>? GetDataFestival(int festivalId) => _dicDataFestival.GetValueOrDefault(festivalId);

    public override void CalcData()
    {
        base.CalcData();
        // Cells with festivalId 7, 7 and 9 become a list of two under 7 and a list of one under 9.
        _dicDataFestival = Groups(row => row.festivalId);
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
