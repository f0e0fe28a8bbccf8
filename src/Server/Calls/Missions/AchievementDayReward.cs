/*
 * Pays the reward for finishing the first week's missions and marks it as taken.
 */
namespace Brimoth.GameServer;

public sealed class AchievementDayReward : Rule<AchievementDayRewardReq, AchievementDayRewardAck>
{
    protected override AchievementDayRewardAck Answer(Call call, AchievementDayRewardReq request)
    {
        var records = call.Account.Get<GetMissionAck>();
        // ClaimWeek does not look at this flag, so it is checked here first. SendUnclaimedOfWeek
        // sets the same flag when it mails the reward.
        if (records._isDayCompleteReward)
        {
            throw new Refusal(Texts.AlreadyTaken);
        }

        var rewards = call.Achievements.ClaimWeek();
        call.Purse.Gain(rewards);
        records._isDayCompleteReward = true;
        return new()
        {
            _rewardList = rewards,
            _isDayCompleteReward = true,
        };
    }
}
