namespace Brimoth.GameServer;

public sealed class GetMission : Rule<GetMissionReq, GetMissionAck>
{
    protected override GetMissionAck Answer(Call call, GetMissionReq request)
    {
        call.Missions.Refresh();
        return call.Missions.Records;
    }
}
