/*
 * Pays out chosen reward steps of one special mission, on the free and the premium track. The
 * mission must exist, be running and be unlocked; then Claim checks each step, records it in the
 * account's list of taken rewards and mails the item. IsClaimed reads that same list, so a record
 * added by Claim blocks a later claim of the same step and track.
 */
namespace Brimoth.GameServer;

public sealed class SpecialMissionReward : Rule<SpecialMissionRewardReq, SpecialMissionRewardAck>
{
    protected override SpecialMissionRewardAck Answer(Call call, SpecialMissionRewardReq request)
    {
        var taken = call.Account.Get<GetSpecialMissionAck>()._specialMissionRewardList;
        if (Call.Table<DesignSpecialMission>().GetData(request._specialMissionId) is not { } row
            || GetSpecialMission.Group(call, row) is not { } group || !MissionRules.IsUnlocked(row, IsClaimed))
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        var answer = new SpecialMissionRewardAck { _specialMissionGroup = group };
        Claim(request._criteriaValueNormalList, isPremium: false);
        // Without the premium track an empty list stands in for the premium values, so they are
        // ignored rather than refused.
        Claim(group._isPremium ? request._criteriaValuePremiumList : [], isPremium: true);
        return answer;

        bool IsClaimed(int missionId, int value, bool isPremium) =>
            taken.Exists(old => old._specialMissionId == missionId && old._criteriaValue == value && old._isPremium == isPremium);

        void Claim(List<int> values, bool isPremium)
        {
            // Without Distinct, a value sent twice would meet its own new record in IsClaimed and
            // the request would be refused.
            foreach (var value in values.Distinct())
            {
                if (row.GetRewardDataList()?.Find(step => step._criteriaValue == value) is not { } step
                    || !row.CheckCriteria(value, call.User._level, group._lastValue)
                    || IsClaimed(row._id, value, isPremium))
                {
                    throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
                }

                var reward = isPremium ? step._premiumReward : step._normalReward;
                var record = new SpecialMissionRewardData
                {
                    _specialMissionId = row._id,
                    _criteriaValue = value,
                    _isPremium = isPremium,
                    _rewardTime = call.Now,
                };
                taken.Add(record);
                answer._specialMissionList.Add(record);
                answer._rewardList.Add(reward);
                call.Mail(reward._itemId, reward._count, call.Definitions.Lists.MissionMailId);
            }
        }
    }
}
