namespace Brimoth;

/// <summary>How often a product was bought.</summary>
public sealed class ShopRecord
{
    public int _shopId;
    public DateTime _updateTime;

    /// <summary>All purchases since the account began.</summary>
    public int _sumCount;

    /// <summary>In the period of the last purchase; ask <c>GetCount</c>.</summary>
    public int _count;

    /// <summary>Bought in the running period of the product.</summary>
    public int GetCount(DateTime now) =>
        LimitedPeriod.IsOver(TableManager.Get<DesignShop>()?.GetData(_shopId)?._limitedType, _updateTime, now) ? 0 : _count;

    public int GetCount() => GetCount(Util.GetCurrentTime());

    /// <summary>The time until the purchase count resets.</summary>
    public TimeSpan GetRemainResetTime()
    {
        var now = Util.GetCurrentTime();
        return TableManager.Get<DesignShop>()?.GetData(_shopId)?._limitedType switch
        {
            DesignShop.Data.LimitedType.Month => LimitedPeriod.StartOfNextMonth(now) - now,
            DesignShop.Data.LimitedType.Week => LimitedPeriod.StartOfNextWeek(now) - now,
            _ => now.Date.AddDays(1) - now,
        };
    }
}
