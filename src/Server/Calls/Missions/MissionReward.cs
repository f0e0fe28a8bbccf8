/*
 * Claims mission entries and sends their rewards by mail; the answer only lists them.
 */
namespace Brimoth.GameServer;

public sealed class MissionReward : Rule<MissionRewardReq, MissionRewardAck>
{
    protected override MissionRewardAck Answer(Call call, MissionRewardReq request)
    {
        var answer = new MissionRewardAck();
        foreach (var id in request._missionIdList)
        {
            var row = Call.Table<DesignMissionList>().GetData(id) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
            // Claim throws if the goal is not reached or the reward is taken, so an id sent twice
            // is refused. Goals claimed earlier in the list already count for a completion entry
            // after them.
            answer._missionDataList.Add(call.Missions.Claim(row));
            foreach (var reward in row.GetRewardList())
            {
                call.Mail(reward._itemId, reward._count, row.GetDesignMission()!._mailBoxID);
                answer._rewardList.Add(reward);
            }
        }

        return answer;
    }
}
