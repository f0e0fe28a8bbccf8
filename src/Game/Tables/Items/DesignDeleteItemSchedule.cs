namespace Brimoth;

/// <summary>The dates at which items are taken away, such as those of a past event.</summary>
public sealed class DesignDeleteItemSchedule()
    : KeyTable<int, DesignDeleteItemSchedule.Data>(r => new Data(r), row => row._id)
{
    private const int FirstDeletableId = 201;
    private const int LastDeletableId = 400;

    /// <summary>The items that fell due since the last check. Only ordinary items in the deletable range of ids count.</summary>
    public List<int> GetDeleteItems(DateTime curTime, DateTime lastCheckTime)
    {
        var items = TableManager.Get<DesignItem>();
        return
        [
            .. _data.Where(row => lastCheckTime < row._date && row._date <= curTime)
                .SelectMany(row => row._deleteItem)
                .Where(id => id is >= FirstDeletableId and <= LastDeletableId && items?.GetData(id)?._type == DesignItem.Data.Type.Normal)
                .Distinct(),
        ];
    }

    /// <summary>The time to the item's next date after the last check; the longest span when there is none.</summary>
    public TimeSpan GetRemainTime(int itemId, DateTime curTime, DateTime lastCheckTime)
    {
        var next = DateTime.MaxValue;
        foreach (var row in _data)
        {
            if (row._date > lastCheckTime && row._date < next && row._deleteItem.Contains(itemId))
            {
                next = row._date;
            }
        }

        return next == DateTime.MaxValue ? TimeSpan.MaxValue : next - curTime;
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly List<int> _deleteItem = r.Ints("deleteItem");
        public readonly DateTime _date = r.Date("date", DateTime.MaxValue);
    }
}
