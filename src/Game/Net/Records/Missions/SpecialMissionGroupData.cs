namespace Brimoth;

/// <summary>State of one special mission.</summary>
public sealed class SpecialMissionGroupData
{
    public int _specialMissionId;
    public long _lastValue;

    /// <summary>The premium track is open.</summary>
    public bool _isPremium;
    public DateTime _lastUpdateDate;
    public DateTime _endDate;
}
