namespace Brimoth;

/// <summary>Groups of event buffs. What runs comes from the server; these rows are for the tools.</summary>
public sealed class DesignEventBuffGroup()
    : KeyTable<long, DesignEventBuffGroup.Data>(r => new Data(r), row => row._groupId)
{
    public sealed class Data(RowReader r)
    {
        public readonly long _groupId = r.Long("groupId");
        public readonly bool _isActive = r.Flag("isActive");
        public readonly bool _isInvisible = r.Flag("isInvisible");
        public readonly int _orderNumber = r.Int("orderNumber");
        public readonly string _strNameList = r.Text("strNameList");
        public readonly byte _dayOfWeek = unchecked((byte)r.Int("dayOfWeek"));
        public readonly DateTime _startTime = r.Date("startTime", DateTime.MinValue);
        public readonly DateTime _endTime = r.Date("endTime", DateTime.MaxValue);
    }
}
