namespace Brimoth;

/// <summary>Progress of one special mission, on its way to the server.</summary>
public sealed class SpecialMissionData
{
    public int _specialMissionId;
    public long _curCount;
}
