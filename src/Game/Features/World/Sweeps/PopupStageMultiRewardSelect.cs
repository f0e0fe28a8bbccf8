/*
 * Lets the player pick how many rewards of a stage to claim at once, and hands that number to the
 * caller's delegate, which does the sending. Ask either calls the delegate directly or opens the
 * popup and has InitPopup store it and fill the screen. From then on the slider holds the chosen
 * count: its callback redraws reward and price, and Message reads it when the claim button is
 * pressed.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Shows what a claim of a stage pays, and asks how many the player wants at once.</summary>
public sealed class PopupStageMultiRewardSelect : PopupBase
{
    private const int ByRankText = 22742;

    /// <summary>
    /// Set by InitPopup, so the popup has to be opened through Ask before its claim button can
    /// work.
    /// </summary>
    private RequestDelegate _callBack = null!;

    /// <param name="btnLock">To be locked while the request runs.</param>
    public delegate void RequestDelegate(int sweepCount, UIButton? btnLock);

    private CountSlider Slider => Node.Require<CountSlider>("CountSlider");

    /// <summary>A player who can pay for one at most is not asked where the screen below shows its reward, as that of the world boss does.</summary>
    public static void Ask(DesignStage.Data stage, RequestDelegate request)
    {
        var world = stage.GetDesignWorld()!;
        if (world._worldMapType == WorldMapType.WorldBoss && WorldEntry.CountPayable(world) <= 1)
        {
            request(1, btnLock: null);
        }
        else
        {
            PopupManager.Open<PopupStageMultiRewardSelect>().InitPopup(stage, request);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "RewardGetBtn":
                // While a claim is running the press is swallowed and the popup stays open, since
                // the sender would drop the request and closing would lose the choice.
                if (Slider.Count > 0 && !WebConnector.IsReq<WWWFinishBattleReward>())
                {
                    _callBack((int)Slider.Count, btn);
                    Close();
                }

                return true;
            default:
                return false;
        }
    }

    private void InitPopup(DesignStage.Data stage, RequestDelegate request)
    {
        _callBack = request;
        var world = stage.GetDesignWorld()!;
        var isByRank = world._worldMapType == WorldMapType.WorldBoss;
        Node.SetText("Picture/StageName", $"{StageNames.World(stage)}: {StageNames.Floor(stage)}");
        Node.SetActive("Picture", !isByRank);
        if (Node.SetActive("Boss", isByRank))
        {
            Node.Require<BossWindow>("Boss").Show(stage);
            Node.SetText("Boss/Front/StageName", StageNames.World(stage));
            Node.SetText("Reward/Note", ByRankText);
        }

        // The boss note explains the ranking and is needed regardless of seeds; other worlds show
        // it only for a stage with seeded rewards.
        Node.SetActive("Reward/Note", isByRank || stage._rewardItemSeed.Count > 0);

        var payable = WorldEntry.CountPayable(world);
        // For pattern worlds PatternManager adjusts the payable number before it becomes the
        // slider's limit.
        Slider.Init(world._worldMapType == WorldMapType.Pattern ? PatternManager.Instance.GetReqRewardCount(payable) : payable, count =>
        {
            Node.Require<RewardRow>("Reward/Grid").Show(isByRank
                ? WorldViewWorldBoss.RewardsOf(world, WorldBossManager.Instance._myRanking, (int)count)
                : StageRewards.OfClears(stage, (int)count));
            // The price follows the slider: 3 claims at 2 tickets each show 6.
            Node.SetButtonCost("RewardGetBtn", world._needItemType, count * world._needItemValue);
        });
    }
}
