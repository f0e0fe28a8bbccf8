namespace Brimoth;

/// <summary>Pre-orders of a monthly package. Nothing reads it.</summary>
public sealed class ShopMonthlyInfo
{
    public int _shopId;
    public DateTime _updateTime;
    public int _preOrderCount;
}
