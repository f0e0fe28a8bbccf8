namespace Brimoth;

/// <summary>One toast: a reached goal and its reward.</summary>
public sealed class QuickNoticeInfo : Component
{
    private const float ShowSeconds = 3;

    public enum NoticeType
    {
        Mission = 0,
        Achievement = 1,

        /// <summary>What the guide bar shows; it has no value.</summary>
        Guide = 2,
    }

    public (NoticeType Type, int Value) Notice { get; private set; }

    public void InitInfo(NoticeType type, int value)
    {
        Notice = (type, value);
        switch (type)
        {
            case NoticeType.Mission:
                var row = TableManager.Require<DesignMissionList>().Require(value);
                Show(TableManager.GetCriteriaDesc(row._criteriaData), row._rewardItemType);
                break;
            case NoticeType.Achievement:
                var step = TableManager.Require<DesignAchievement>().Require(value);
                Show(TableManager.GetCriteriaDesc(step._criteriaData), step._rewardItemType);
                break;
            case NoticeType.Guide when GuideGoal.Current is { IsReached: true } goal:
                Show(goal.Text, goal.RewardItemId);
                break;
            default:
                // The guide's reward was claimed while the toasts were locked.
                QuickNotice.Remove(Node);
                break;
        }
    }

    private void CloseNotice() => AnimationSequence.Add(Node).PlaySequence("Ani_AchievementQuickNotice_Close", QuickNotice.Remove);

    private void Show(string title, int rewardItemId)
    {
        Node.SetText("Root/Title", title);

        // A toast must not take presses from the screen below it.
        ItemCard.Add(Node.Require("Root/ItemCardPosition"), rewardItemId)?.SetShopCard();
        AnimationSequence.Add(Node).PlaySequence("Ani_AchievementQuickNotice_Show", _ => Invoke(CloseNotice, ShowSeconds));
    }
}
