namespace Brimoth;

/// <summary>The team level has risen: from what to what, and the rewards of all levels passed, which come by mail.</summary>
public sealed class PopupLevelUp : PopupBase
{
    private const int LevelText = 53602;
    private const float AutoCloseSeconds = 3;

    /// <summary>Of the frame, when a level brings nothing.</summary>
    private const int BareHeight = 148;

    public void InitPopup(int prevLevel, int afterlevel)
    {
        Node.SetText("AniRoot/Badge/Level", $"{afterlevel}");
        Node.SetText("AniRoot/text_line_mid/BeforeLevel", LevelText, prevLevel);
        Node.SetText("AniRoot/text_line_mid/Label2", LevelText, afterlevel);

        var levels = TableManager.Require<DesignTeamLevel>();
        var rewards = Enumerable.Range(prevLevel + 1, Math.Max(0, afterlevel - prevLevel))
            .SelectMany(level => levels.Require(level).Rewards())
            .GroupBy(reward => reward.Item, (itemId, lines) => new ItemReward(itemId, lines.Sum(line => line.Count)))
            .ToList();
        if (!Node.SetActive("AniRoot/Reward", rewards.Count > 0))
        {
            Node.Require<UISprite>("AniRoot/Frame").Height = BareHeight;
        }

        Node.Require<RewardRow>("AniRoot/Reward/ItemPosition").Show(rewards);
        Node.Require<ClipPlayer>().Play("Ani_Result_Cheer");
        Invoke(Close, AutoCloseSeconds);
    }
}
