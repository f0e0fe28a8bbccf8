namespace Brimoth;

/// <summary>Boards of cells that are bought one by one.</summary>
public sealed class DesignFestivalBoard() : KeyTable<int, DesignFestivalBoard.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The boards that the player may see now; null for none.</summary>
    public List<Data>? GetActiveList(CUser user, DateTime prevConnectTime)
    {
        var now = Util.GetCurrentTime();
        var open = _data.FindAll(row => now.IsBetween(row._startDate, row._endDate)
            && Audience.Includes(row.conditionType, row.conditionValue, user, prevConnectTime));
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
