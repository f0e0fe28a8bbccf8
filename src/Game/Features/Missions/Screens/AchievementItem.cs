namespace Brimoth;

/// <summary>The current step of an achievement, or a mission of the seven days, on a <see cref="GoalRow"/>.</summary>
public sealed class AchievementItem : Component
{
    private const int OnceMoreText = 823004;

    public static RewardState GetState(AchievementData record) =>
        record.IsComplete() ? RewardState.Taken : record.IsReward() ? RewardState.Ready : RewardState.Waiting;

    /// <summary>Takes the daily rewards once more, for an advertisement that was watched or bought off.</summary>
    public static void ClaimAds(List<int> stepGroups, UIButton? button) =>
        WebConnector.Add<WWWAchievementReward>().Send(req => (req._stepGroupList, req._isAds) = (stepGroups, true), button);

    public void Init(AchievementData record)
    {
        Node.Name = $"{record._stepGroup}";
        var row = record.GetLastReached()!;
        var view = Node.Require<GoalRow>();

        // Only what repeats has a use for the count beyond its goal.
        var value = row._repetition == 0 ? Math.Min(record._curValue, row._criteriaData._value) : record._curValue;
        view.ShowGoal(row._criteriaData, value, new ItemReward(row._rewardItemType, record.GetRewardCount()));
        if (MissionListManager.IsAdsReward(record))
        {
            view.SetState(RewardState.Ready, _ => AdsBtn(row._stepGroup));
            view.Button.Caption = Texts.Get(OnceMoreText);
            view.Button.ShowAd(left: 1, limit: 1);
        }
        else
        {
            view.SetState(GetState(record), button => GetBtn(row, button));
        }
    }

    private static void GetBtn(DesignAchievement.Data row, UIButton button)
    {
        if ((row.IsSevenDay && Popup7dMission.CloseIfOver()) || WWWAchievementReward.IsClaiming)
        {
            return;
        }

        if (MissionListManager.Instance.GetAchievementWithStepGroup(row._stepGroup).IsReward())
        {
            MissionProgressManager.Instance.ReqAchievement([row._stepGroup], button);
        }
    }

    private static void AdsBtn(int stepGroup)
    {
        var record = MissionListManager.Instance.GetAchievementWithStepGroup(stepGroup);
        if (!WWWAchievementReward.IsClaiming && MissionListManager.IsAdsReward(record))
        {
            RewardedAd.Watch($"achievement_{stepGroup}", () => ClaimAds([stepGroup], button: null));
        }
    }
}
