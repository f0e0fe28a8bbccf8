namespace Brimoth.GameServer;

/// <summary>The guide leads through the game one mission at a time.</summary>
public sealed class GuideMissionProgress : Rule<GuideMissionProgressReq, GuideMissionProgressAck>
{
    protected override GuideMissionProgressAck Answer(Call call, GuideMissionProgressReq request)
    {
        var guide = call.Missions.Records._guideMission;
        guide._curValue = Math.Max(guide._curValue, request._curValue);
        guide._progressTime = call.Now;
        return new() { _guideMissionData = guide };
    }
}
