/*
 * Matches the clock against the date range of each row to find the running daily event, whose own
 * product list then answers IsDailyShop.
 */
namespace Brimoth;

/// <summary>Daily shop events: a week of products, and a reward for coming.</summary>
public sealed class DesignShopDailyEvent() : KeyTable<int, DesignShopDailyEvent.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The first event that runs now; null for none.</summary>
    public Data? GetActiveList()
    {
        // The clock is read once, so all rows are compared with the same moment. Where two events
        // overlap, the one earlier in _data wins.
        var now = Util.GetCurrentTime();
        return _data.Find(row => now.IsBetween(row._startDate, row._endDate));
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly TextureData _background = r.Texture("folder", "sprite");
        public readonly List<ItemReward> _rewards = r.Rewards("rewardItemType", "rewardItemValue");
        public readonly int mailId = r.Int("mailId");
        public readonly int shopPopupButtonId = r.Int("shopPopupButtonId");
        public readonly List<int> values = r.Ints("value");
        public readonly int name = r.Int("name");
        public readonly DateTime _startDate = r.Date("eventStartDate", DateTime.MinValue);
        public readonly DateTime _endDate = r.Date("eventEndDate", DateTime.MaxValue);

        /// <summary>
        /// Id 0 is refused before the search, so a 0 among the values never counts as a product.
        /// </summary>
        public bool IsDailyShop(int shopId) => shopId != 0 && values.Contains(shopId);
    }
}
