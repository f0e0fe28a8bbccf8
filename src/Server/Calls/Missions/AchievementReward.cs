/*
 * Claims the rewards of the requested achievement groups, or their extra reward for an
 * advertisement, and credits them together at the end.
 */
namespace Brimoth.GameServer;

public sealed class AchievementReward : Rule<AchievementRewardReq, AchievementRewardAck>
{
    protected override AchievementRewardAck Answer(Call call, AchievementRewardReq request)
    {
        var answer = new AchievementRewardAck { _achievementList = [], _adsList = [] };
        // A group named twice is handled once; a second Claim would find nothing left to pay and
        // refuse the request.
        foreach (var group in request._stepGroupList.Distinct())
        {
            var record = call.Achievements.Find(group) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
            if (request._isAds)
            {
                var (rewards, ad) = call.Achievements.ClaimAgain(record);
                answer._rewardList.AddRange(rewards);
                answer._adsList.Add(ad);
            }
            else
            {
                answer._rewardList.AddRange(call.Achievements.Claim(record));
            }

            answer._achievementList.Add(record);
        }

        // Reached only when no group was refused, since a Refusal leaves the loop.
        call.Purse.Gain(answer._rewardList);
        return answer;
    }
}
