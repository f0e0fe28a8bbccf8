/*
 * Pages through the stages of one world and starts the battle for the one on view. InitPopup draws
 * the world's title, boss and description once from stage 1, then selects the next stage to play.
 * UpdateSelectStage redraws everything that depends on the stage and runs again on each page turn.
 * It also stores the stage in _stage, which StartBattle reads, so the battle matches the page on
 * view.
 */
namespace Brimoth;

/// <summary>The stages of a trial world, one at a time: its boss, what each asks for and what it gives.</summary>
public sealed class PopupStageInfo : PopupBase
{
    private DesignStage.Data _stage = null!;

    public void InitPopup(int worldId)
    {
        // Stage 1 must exist in the table, whichever stage the player is about to see.
        InitStageInfo(WorldEntry.RequireStage(worldId, 1));
        UpdateSelectStage(WorldEntry.RequireStage(worldId, WorldEntry.GetNextStage(worldId)));
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "BattleStart":
                StartBattle();
                return true;
            default:
                return false;
        }
    }

    /// <summary>The boss and the description of the first stage stand for the whole world.</summary>
    private void InitStageInfo(DesignStage.Data first)
    {
        Node.SetText("BGRoot/Title", StageNames.World(first));
        Node.Require<BossWindow>("Window").Show(first, UnitAnimation.Victory);
        Node.SetText("Window/Front/Name", BossWindow.NameOfBoss(first));
        Node.SetText("StageDesc", first._description);
    }

    private void UpdateSelectStage(DesignStage.Data stage)
    {
        _stage = stage;
        var count = TableManager.Require<DesignStage>().GetLastStage(stage._worldId);
        // The pager's callback leads back into this method with a stage of the same world, so each
        // turn also refreshes the pager itself.
        Node.Require<Pager>("StageSelect").Show(
            stage._stage, count, number => UpdateSelectStage(WorldEntry.RequireStage(stage._worldId, number)), stage.GetWorldName());
        // The comparison is strict: against a minimum of 5000, a party at 5001 hides the notice
        // and one at 5000 still sees it.
        var isAbove = PartyManager.Instance.GetCurrentPartyBattleStat() > stage._minBattlePoint;
        var missing = WorldEntry.DescribeOpeningWorld(stage.GetDesignWorld()!);
        // An unopened world takes precedence over the power notice, as only one label serves both.
        Node.SetText("BattleStatLimit", missing ?? (isAbove ? "" : StagePower.DescribeNeed(stage)));
        // Only the picture turns grey. The button still takes the press, and StartBattle makes the
        // actual decision.
        Node.SetIcon("BattleStart", missing is not null || WorldEntry.IsTooWeakFor(stage) ? "button-disabled" : "button-main");
        // A stage that is not open yet swaps the button for the NoTry node, so exactly one of the
        // two shows.
        var isOpen = StageManager.Instance.IsOpen(stage);
        Node.SetActive("BattleStart", isOpen);
        Node.SetActive("NoTry", !isOpen);
        ShowRewards(stage);
    }

    private void ShowRewards(DesignStage.Data stage)
    {
        var isCleared = StageManager.Instance.IsClear(stage);
        if (Node.SetActive("RewardInfo/Artifact", stage._getArtifact.Count > 0))
        {
            // Only the first artifact of the list is shown, and the count test above guards the
            // index.
            ShowArtifact(TableManager.Require<DesignArtifact>().Require(stage._getArtifact[0]), isCleared);
        }

        Node.SetActive("RewardInfo/Item", stage._firstRewardItemType.Count > 0);
        Node.Require<RewardRow>("RewardInfo/Item/ItemCardPosition").Show(StageRewards.OfFirstClear(stage), isCleared);
    }

    private void ShowArtifact(DesignArtifact.Data artifact, bool isObtained)
    {
        var place = Node.Require("RewardInfo/Artifact/ArtifactCardPosition");
        // This runs on every page turn, so the card of the previous stage has to go first.
        place.RemoveChildren();
        ArtifactCard.Add(place, artifact._id).IsGet(isObtained);
        Node.SetText("RewardInfo/Artifact/RewardDesc", TableManager.GetContentsFunctionDesc(artifact._contentsFunctionData));
    }

    private void StartBattle()
    {
        // The checks run from left to right and stop at the first that fails, so the battle is
        // entered only when power, world and stage all pass.
        if (WorldEntry.CheckPower(_stage) && WorldEntry.CheckOpeningWorld(_stage.GetDesignWorld()!) && WorldEntry.CheckStage(_stage))
        {
            WorldEntry.Enter(_stage);
        }
    }
}
