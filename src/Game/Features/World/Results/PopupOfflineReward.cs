/*
 * Tells the player what was earned on a stage during an absence. InitPopup fills the screen and
 * has the top bar hold back the goods. PopupCloseCall then plays the bar's cash effect and reports
 * to the main scene that the absence has been told.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>What the hero has earned while the player was away. It has been paid already.</summary>
public sealed class PopupOfflineReward : PopupBase
{
    private const int TimeAwayText = 58153;
    private const int MinutesAwayText = 818003;
    private const int HoursAwayText = 818004;
    private const int LongestText = 818005;

    /// <summary>The goods take this room where no experience is told.</summary>
    private const int ExpHeight = 64;

    /// <summary>
    /// Null when there is no current scene or its top bar is of another type; the callers then skip
    /// the bar.
    /// </summary>
    private static AttachTopUI? TopUI => SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI;

    /// <param name="time">Minutes.</param>
    /// <param name="isLongest">More time would have paid nothing more.</param>
    public void InitPopup(int stageId, int time, List<ItemReward> rewards, string exp, bool isLongest = false)
    {
        var stage = TableManager.Require<DesignStage>().Require(stageId);
        var world = TableManager.Require<DesignWorld>().Require(stage._worldId);
        Node.SetText("InfoLabel/StageInfoLabel",
            $"[[{world.GetNormalWorldTypeString()}] {world._order}-{stage._stage} {stage.GetWorldName(world)}");
        // At the limit only whole hours are told: 600 minutes read as 10.
        Node.SetText("InfoLabel/TimeInfoLabel", isLongest ? Texts.Format(LongestText, time / TimeSpan.MinutesPerHour) : TimeAway(time));
        var goods = Node.Require<RowList>("ItemRewardInfo");
        if (!Node.SetActive("Exp", !CUser.IsGrownUp))
        {
            // The goods move up by the height of the hidden row and grow to match. Their height is
            // in the list's own units, hence the division by scale: at 0.8, 64 becomes 80.
            goods.Node.Position += new Vector3(0, ExpHeight, 0);
            goods.Height = goods.Node.Require<UISprite>("Well").Height + (ExpHeight / goods.Node.Scale.Y);
        }

        Node.SetText("Exp/ExpLabel", Texts.ExperienceGain, UnitNumberLabel.ConvertUnitText(exp));
        goods.FillCards(rewards, (grid, reward) => RewardCards.AddOne(grid, reward));
        TopUI?.HoldBack(rewards);
        ResultHero.Add(Node.Require("Camp"), UnitAnimation.Victory);
    }

    public override void PopupCloseCall()
    {
        TopUI?.PlayFxGetCash();
        MainScene.TimeAwayIsTold();
    }

    /// <summary>
    /// Splits the minutes so that no zero part is told: 45 gives (0, 45) and minutes alone, 120
    /// gives (2, 0) and hours alone, 135 gives (2, 15) and both.
    /// </summary>
    private static string TimeAway(int time) => Math.DivRem(time, TimeSpan.MinutesPerHour) switch
    {
        (0, var minutes) => Texts.Format(MinutesAwayText, minutes),
        (var hours, 0) => Texts.Format(HoursAwayText, hours),
        var (hours, minutes) => Texts.Format(TimeAwayText, hours, minutes),
    };
}
