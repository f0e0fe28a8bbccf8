/*
 * Runs SeasonGoods.Drop and the mission refresh first, then answers with the three record lists
 * read afterwards, so the reply shows the state after both steps.
 */
namespace Brimoth.GameServer;

public sealed class ResetDailyMission : Rule<ResetDailyMissionReq, ResetDailyMissionAck>
{
    protected override ResetDailyMissionAck Answer(Call call, ResetDailyMissionReq request)
    {
        SeasonGoods.Drop(call);
        call.Missions.Refresh();
        return new()
        {
            _listData = call.Missions.Records._listData,
            _listProgressData = call.Missions.Records._listProgressData,
            _achievementList = call.Missions.Records._achievementList,
        };
    }
}
