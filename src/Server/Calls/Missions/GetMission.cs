/*
 * Returns the mission records; Refresh goes first, as it can move the guide to a goal that
 * PassClosedGoals must skip.
 */
namespace Brimoth.GameServer;

public sealed class GetMission : Rule<GetMissionReq, GetMissionAck>
{
    protected override GetMissionAck Answer(Call call, GetMissionReq request)
    {
        call.Missions.Refresh();
        call.Missions.PassClosedGoals();
        return call.Missions.Records;
    }
}
