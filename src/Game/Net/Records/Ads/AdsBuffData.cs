namespace Brimoth;

/// <summary>State of one ad buff.</summary>
public sealed class AdsBuffData
{
    /// <summary>A row of the ad-buff table.</summary>
    public int _buffType;
    public int _viewCount;
    public DateTime _lastUpdateTime;
    public int _buffRemainTimeSeconds;
}
