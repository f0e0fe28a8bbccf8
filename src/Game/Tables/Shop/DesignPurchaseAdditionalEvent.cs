namespace Brimoth;

/// <summary>Events in which some products give twice as much of some items.</summary>
public sealed class DesignPurchaseAdditionalEvent()
    : KeyTable<int, DesignPurchaseAdditionalEvent.Data>(r => new Data(r), row => row.id)
{
    public List<Data> GetDatas(List<int> id) => _data.FindAll(row => id.Contains(row.id));

    /// <summary>The first event that runs now, or nothing.</summary>
    public List<Data> GetActiveList() => _data.Find(row => row.IsActive()) is { } first ? [first] : [];

    /// <summary>Whether the event doubles something of the product.</summary>
    public bool IsActiveShop(Data? designPAE, DesignShop.Data designShop) =>
        designPAE is not null && designPAE.Admits(designShop) && designShop._itemType.Exists(designPAE.targetItemId.Contains);

    /// <summary>The count after the event.</summary>
    public static long GetValue(int itemId, long itemCount, Data? designPAE, DesignShop.Data designShop) =>
        designPAE is not null && designPAE.Admits(designShop) && designPAE.targetItemId.Contains(itemId)
            ? Num.ToLong((itemCount * 2.0) + 0.005)
            : itemCount;

    public static long GetValue(int itemId, long itemCount, List<Data>? designPAEs, DesignShop.Data designShop) =>
        GetValue(itemId, itemCount, designPAEs is [var first, ..] ? first : null, designShop);

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly DateTime _startDate = r.Date("eventStartDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("eventEndDate", DateTime.MaxValue);
        public readonly int eventDescription = r.Int("eventDescription");
        public readonly string eventLabel = r.Text("eventLabel");
        public readonly List<int> targetItemId = r.Ints("targetItemId");
        public readonly List<int> shopIdBlacklist = r.Ints("shopIdBlacklist");
        public readonly List<int> shopIdWhitelist = r.Ints("shopIdWhitelist");

        public bool IsActive() => Util.GetCurrentTime().IsBetween(_startDate, _endDate);

        /// <summary>A blacklist admits all others; only without one the whitelist counts.</summary>
        internal bool Admits(DesignShop.Data shop) =>
            shopIdBlacklist.Count > 0 ? !shopIdBlacklist.Contains(shop._id) : shopIdWhitelist.Contains(shop._id);
    }
}
