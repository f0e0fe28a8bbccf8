/*
 * Lets the player page through the stages of a boss world and enter one, or fight a scarecrow for
 * damage. InitPopup runs the base set-up first, because the rest reads the world it loads, and
 * then focuses the player's next stage. Each change of stage goes through FocusStage to
 * UpdateSelectInfo, which redraws the boss, arrows and rewards, while the buttons that depend on
 * the world alone are set once.
 */
namespace Brimoth;

/// <summary>The stages of a boss world, one at a time. A scarecrow has only one, and shows the player's best damage.</summary>
public class PopupWorldBossSelect() : PopupTicketSelectBase("worldBoss_")
{
    private const int EntryCostText = 22011;

    /// <summary>The stage at which the player stood when the screen opened.</summary>
    private int _lastPlayStage;

    /// <summary>
    /// For a scarecrow, recorded damage in an event world takes the place of the base rule about
    /// clear limit and cleared stages. The base InitPopup reads this after it has loaded the world.
    /// </summary>
    protected override bool CanSweep => _designWorld.IsScarecrow()
        ? _designWorld.IsEventWorld() && Deals.HasDamage(_designWorld._id)
        : base.CanSweep;

    private static DealRankingData Deals => Global.Instance._dealRankingData;

    public override void InitPopup(int worldId)
    {
        base.InitPopup(worldId);
        var isScarecrow = _designWorld.IsScarecrow();
        Node.SetActive("Buttons/RewardButton", isScarecrow);
        Node.SetActive("Window/Front/MaxDeal", isScarecrow);
        Node.SetText("NeedDesc", _designWorld._needItemType > 0 ? Texts.Format(EntryCostText, _designWorld._needItemValue) : "");
        Node.OnClick("Buttons/RewardButton", () => PopupManager.Open<PopupWorldEventBoss_DealReward>().InitPopup(worldId));

        _lastPlayStage = WorldEntry.GetNextStage(worldId);
        Node.OnClick("Window/Front/StageSelect/SelectLeftAll", SelectLeftAll);
        Node.OnClick("Window/Front/StageSelect/SelectRightAll", SelectRightAll);
        FocusStage(_lastPlayStage);
        UpdateNew();
    }

    public override void UpdateNew() => Node.SetActive("Buttons/RewardButton/New", Deals.IsNew(_designWorld._id));

    protected override void UpdateSelectInfo()
    {
        base.UpdateSelectInfo();
        var stage = SelectedStage;
        Node.Require<BossWindow>("Window").Show(stage);
        var front = Node.Require("Window/Front");
        front.SetIcon("BossName/BossImg", stage._sprite);
        front.SetText("BossName", BossWindow.NameOfBoss(stage));
        // A world without a damage record shows 0.
        front.SetText("MaxDeal", Texts.BestDamage, UnitNumberLabel.ConvertUnitText(Deals.Get(_designWorld._id)?._maxDamage ?? 0));
        front.SetActive("Clear", Stages.IsClear(stage) && !_designWorld.IsScarecrow());
        front.SetActive("NoTry", !Stages.IsOpen(stage));
        front.Require<Pager>("StageSelect").Show(_selectStage, StageCount, FocusStage, Texts.Format(Texts.Stage, _selectStage));
        front.SetActive("StageSelect", !_designWorld.IsScarecrow());
        // Each far arrow vanishes at its own end: of 5 stages, the first shows only the right one
        // and the last only the left.
        front.SetActive("StageSelect/SelectLeftAll", _selectStage > 1);
        front.SetActive("StageSelect/SelectRightAll", _selectStage < StageCount);
        ShowRewards(stage);
    }

    /// <summary>Like the other far arrow, it stops at the player's stage before it goes to the end.</summary>
    private void SelectLeftAll() => FocusStage(_selectStage > _lastPlayStage ? _lastPlayStage : 1);

    /// <summary>
    /// With 10 stages and the player at 6, a press at 3 leads to 6 and the next to 10; from 8 it
    /// goes straight to 10.
    /// </summary>
    private void SelectRightAll() => FocusStage(_selectStage < _lastPlayStage ? _lastPlayStage : StageCount);

    /// <summary>A scarecrow whose fight pays nothing shows its damage rewards instead.</summary>
    private void ShowRewards(DesignStage.Data stage)
    {
        var rewards = Node.Require<RewardRow>("Reward/Grid");
        rewards.ShowNextWin(stage);
        // The test is whether ShowNextWin has left the row empty, not the type of the world, so
        // the row must be filled before it is counted.
        if (rewards.Node.ChildCount == 0)
        {
            rewards.Show(StageRewards.OfWorld(_designWorld));
            Node.ShowOnly("Reward/Title/DealReward");
            return;
        }

        // Once the stage is cleared, or if it has no first reward, the ordinary title is used.
        var isFirstClear = stage._firstRewardItemType.Count > 0 && !Stages.IsClear(stage);
        Node.ShowOnly(isFirstClear ? "Reward/Title/FirstClearReward" : "Reward/Title/ClearReward");
    }
}
