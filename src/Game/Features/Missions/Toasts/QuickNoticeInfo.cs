namespace Brimoth;

/// <summary>One toast: a reached goal and its reward.</summary>
public sealed class QuickNoticeInfo : Component
{
    private const float ShowSeconds = 3;

    public enum NoticeType
    {
        Mission = 0,
        Achievement = 1,
    }

    public void InitInfo(NoticeType type, int value)
    {
        if (type == NoticeType.Mission)
        {
            var row = TableManager.Require<DesignMissionList>().Require(value);
            Show(row._criteriaData, row._rewardItemType);
        }
        else
        {
            var row = TableManager.Require<DesignAchievement>().Require(value);
            Show(row._criteriaData, row._rewardItemType);
        }
    }

    public void CloseNotice() => AnimationSequence.Add(Node).PlaySequence("Ani_AchievementQuickNotice_Close", QuickNotice.Remove);

    private void Show(CriteriaData criteria, int rewardItemId)
    {
        Node.SetText("Root/Title", TableManager.GetCriteriaDesc(criteria));

        // A toast must not take presses from the screen below it.
        ItemCard.Add(Node.Require("Root/ItemCardPosition"), rewardItemId)?.SetShopCard();
        AnimationSequence.Add(Node).PlaySequence("Ani_AchievementQuickNotice_Show", _ => Invoke(nameof(CloseNotice), ShowSeconds));
    }
}
