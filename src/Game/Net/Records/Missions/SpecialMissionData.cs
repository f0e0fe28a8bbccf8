namespace Brimoth;

/// <summary>Progress of one special mission, on its way to the server.</summary>
public sealed class SpecialMissionData
{
    /// <summary>A row of the special-mission table.</summary>
    public int _missionId;
    public long _curCount;
}
