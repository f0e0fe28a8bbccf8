namespace Brimoth;

/// <summary>How often a product was bought.</summary>
public sealed class ShopRecord
{
    public int _shopId;
    public DateTime _updateTime;

    /// <summary>Ever.</summary>
    public int _sumCount;

    /// <summary>In the period of the last purchase; ask <see cref="GetCount"/>.</summary>
    public int _count;

    /// <summary>Bought in the running period of that kind.</summary>
    public int GetCount(int limitedType, DateTime now) => LimitedPeriod.IsOver(limitedType, _updateTime, now) ? 0 : _count;
}
