namespace Brimoth.GameServer;

public sealed class GuideMissionReward : Rule<GuideMissionRewardReq, GuideMissionRewardAck>
{
    protected override GuideMissionRewardAck Answer(Call call, GuideMissionRewardReq request)
    {
        var guide = call.Missions.Records._guideMission;
        var guides = Call.Table<DesignGuideMission>();
        if (guides.GetData(guide._missionId) is not { } row || guide._isReward || guide._curValue < row._criteriaData._value)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        var rewards = row.GetRewardList();
        call.Purse.Gain(rewards);
        if (guides.GetNext(row._id) is { } next)
        {
            guide.Update(new() { _missionId = next._id, _progressTime = call.Now });
            call.Missions.PassClosedGoals();
        }
        else
        {
            guide._isReward = true;
        }

        return new()
        {
            _guideMissionData = guide,
            _rewardList = rewards,
        };
    }
}
