namespace Brimoth.GameServer;

/// <summary>The 7-day shop: the first purchase of each day earns one more reward.</summary>
public static class ShopDays
{
    private const int Days = 7;

    public static List<EventShopDaily> Records(Call call) => call.Account.Get<EventGetShopDailyAck>()._datas ??= [];

    public static EventShopDaily Buy(Call call, DesignShopDailyEvent.Data week)
    {
        var record = Records(call).FindOrAdd(other => other._designId == week.id, () => new() { _designId = week.id });
        if (record._buyTime.Date < call.Now.Date)
        {
            record._buyDays = Math.Min(Days, record._buyDays + 1);
            record._buyTime = call.Now;
        }

        (record._prevUpdateTime, record._updateTime) = (record._updateTime, call.Now);
        return record;
    }

    /// <summary>The days whose rewards are earned and not claimed.</summary>
    public static IEnumerable<int> Due(EventShopDaily record) =>
        Enumerable.Range(1, record._buyDays).Where(day => !record._isRewards[day - 1]);
}
