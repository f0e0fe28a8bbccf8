namespace Brimoth;

/// <summary>A mission that is open for the player.</summary>
public sealed class MissionData
{
    public int _missionId;
    public DateTime _startDate;
    public DateTime _endDate;

    /// <summary>Anew every day.</summary>
    public bool _replay;
    public int _stepGroupId;
    public int _step;

    public bool IsOpneTime(DateTime time, int hours) => time < _startDate.AddHours(hours);
}
