/*
 * Pays the reward of the guide's current mission and moves the guide on.
 */
namespace Brimoth.GameServer;

public sealed class GuideMissionReward : Rule<GuideMissionRewardReq, GuideMissionRewardAck>
{
    protected override GuideMissionRewardAck Answer(Call call, GuideMissionRewardReq request)
    {
        var guide = call.Missions.Records._guideMission;
        if (Call.Table<DesignGuideMission>().GetData(guide._missionId) is not { } row || guide._isReward || guide._curValue < row._criteriaData._value)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        var rewards = row.GetRewardList();
        call.Purse.Gain(rewards);
        // GoOn changes the guide in place, so the answer already shows the next goal. It returns
        // false only when none follows, and then _isReward closes the guide to further claims.
        guide._isReward = !call.Missions.GoOn();
        return new()
        {
            _guideMissionData = guide,
            _rewardList = rewards,
        };
    }
}
