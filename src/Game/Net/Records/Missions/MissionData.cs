namespace Brimoth;

/// <summary>A mission that is open for the player.</summary>
public sealed class MissionData
{
    public int _missionId;
    public DateTime _startDate;
    public DateTime _endDate;

    /// <summary>Resets every day.</summary>
    public bool _replay;
    public int _stepGroupId;
    public int _step;

    public MissionData() { }

    /// <summary>The mission as it opens now.</summary>
    public MissionData(DesignMission.Data row)
    {
        _missionId = row._id;
        _startDate = Util.GetCurrentTime();
        _endDate = row._endDate;
        _replay = row._replay;
        _stepGroupId = row._stepGroup;
        _step = row._step;
    }

    public bool IsOpneTime(DateTime time, int hours) => time < _startDate.AddHours(hours);

    public DesignMission.Data? GetDesignMission() => TableManager.Get<DesignMission>()?.GetData(_missionId);
}
