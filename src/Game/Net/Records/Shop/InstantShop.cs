namespace Brimoth;

/// <summary>An offer for a short time.</summary>
public sealed partial class InstantShop
{
    /// <summary>An offer that comes up while the game sleeps waits so long for the player to wake it.</summary>
    public const int LongestWaitMinutes = 24 * 60;

    public int _designShopId;
    public DateTime _startTime;
    public int _remainMinute;

    public DateTime _endTime => _startTime.AddMinutes(_remainMinute);

    public bool IsActive(DateTime curTime) => curTime > _startTime && curTime < _endTime;
}
