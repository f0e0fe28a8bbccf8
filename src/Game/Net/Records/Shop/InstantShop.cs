namespace Brimoth;

/// <summary>An offer for a short time.</summary>
public sealed partial class InstantShop
{
    public int _designShopId;
    public DateTime _startTime;
    public int _remainMinute;

    public DateTime _endTime => _startTime.AddMinutes(_remainMinute);

    public bool IsActive(DateTime curTime) => curTime > _startTime && curTime < _endTime;
}
