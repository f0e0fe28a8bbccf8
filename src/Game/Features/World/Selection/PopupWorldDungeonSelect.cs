/*
 * Lets the player page through a world's stages, see what the selected one can pay, and fight,
 * sweep or claim. InitPopup loads the world, sets the buttons up and then focuses the next stage.
 * Everything that depends on the selection is drawn in UpdateSelectInfo, whose pager hands page
 * turns back to FocusStage. The world's kind picks the reward panel, while Rules.PaysByClaim picks
 * which start button shows and whether sweeping or claiming is offered.
 */
using System.Globalization;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>
/// The stages of a dungeon, one at a time. In dungeons and worlds of patterns the fights are free, and tickets claim what the
/// furthest stage pays; in worlds of passive skills each fight or sweep costs one.
/// </summary>
public sealed class PopupWorldDungeonSelect : PopupStageSelectBase
{
    private const int FirstWaveText = 23019;

    private WorldMapType Kind => _designWorld._worldMapType;

    /// <summary>A world of patterns starts with a record of its first wave, which has a play count of 0.</summary>
    private bool HasNeverFought =>
        Stages.IsClearCount(_designWorld._id) == 1 && Stages.GetStageClearCount(_designWorld._id, LastCleared) == 0;

    public void InitPopup(int worldId)
    {
        ShowWorld(worldId);
        Node.SetActive("DefeatRule", Kind == WorldMapType.Pattern);
        InitButtons();
        FocusStage(WorldEntry.GetNextStage(worldId));
        if (Kind == WorldMapType.Pattern && HasNeverFought)
        {
            MsgBox.Notice(FirstWaveText);
        }
    }

    protected override void UpdateSelectInfo()
    {
        var stage = SelectedStage;
        var isOpen = Stages.IsOpen(stage);
        var isDungeon = Kind == WorldMapType.Dungeon;
        Node.SetIcon("BG", stage._sprite);
        // A dungeon's pager ends at the next stage to play, so with stage 7 next it has 7 pages
        // even if the world has 20. Other worlds can be paged to their end.
        var lastShown = isDungeon ? WorldEntry.GetNextStage(_designWorld._id) : StageCount;
        Node.Require<Pager>("StageSelect").Show(_selectStage, lastShown, FocusStage, StageNames.Floor(stage));
        Node.SetActive("NoTry", !isOpen);
        // With 10 stages and 6 cleared, selecting stage 4 shows the mark in other worlds, but a
        // dungeon shows it only once all 10 are cleared.
        Node.SetActive("ClearMark", LastCleared >= (isDungeon ? StageCount : _selectStage));
        Node.SetActive("InfoBtn", stage._rewardItemSeed.Count > 0);
        Node.SetOn("Buttons/StartBtn_NoNeedItem", isOpen);
        Node.Require<EntryButton>("Buttons/StartBtn_NolimitItem").Show(_designWorld, isOpen);
        ShowRewards(stage);
    }

    private void ShowRewards(DesignStage.Data stage)
    {
        switch (Kind)
        {
            case WorldMapType.Pattern:
                ShowPatternChances(Node.ShowOnly("Reward/Kinds/PatternDungeonReward"), stage);
                break;
            case WorldMapType.Passive:
                var panel = Node.ShowOnly("Reward/Kinds/NormalReward");
                panel.Require<RewardRow>("ItemCardPosition").ShowNextWin(stage);
                UpdateRandomRewardGrade(panel, stage);
                break;
            default:
                var perKey = Node.ShowOnly("Reward/Kinds/DailyReward");
                perKey.ShowOnly(Stages.IsClear(stage) ? "Title/Cleared" : "Title/Ahead");
                perKey.Require<RewardRow>("ItemCardPosition").Show(stage.GetRewardList());
                break;
        }
    }

    /// <summary>One card for each grade and shape, and one for each thing that may come in place of a pattern.</summary>
    private static void ShowPatternChances(Node panel, DesignStage.Data stage)
    {
        // Each seed is paired with its reward before the split, because Reward needs the seed's
        // position in the full list. A lookup gives an empty sequence for a missing key, so a
        // stage with only patterns, or none, needs no special case.
        var lines = stage._rewardItemSeed
            .Select((seed, index) => (Reward: stage.Reward(index), Seed: seed))
            .ToLookup(line => line.Reward._type == (int)DesignStage.Data.RewardType.Pattern);
        // Patterns of one grade and shape share a card, which shows the first one's reward and the
        // sum of their seeds: seeds 30 and 20 out of 200 become one card with 25.00%. Other
        // rewards follow, ungrouped. Each pattern id must have a table row, since the grade is
        // read from it unchecked.
        var chances = lines[true]
            .Select(line => (Row: TableManager.Require<DesignPattern>().GetData(line.Reward._itemId)!, Line: line))
            .GroupBy(entry => entry.Row.grade)
            .SelectMany(grade => grade.GroupBy(entry => entry.Row.shape))
            .Select(same => (same.First().Line.Reward, Seed: same.Sum(entry => entry.Line.Seed)))
            .Concat(lines[false]);
        panel.FillGrid("ItemCardPosition", panel.Require("Chance"), chances, (cell, chance) =>
        {
            RewardCards.AddOne(cell.Require("Card"), chance.Reward);
            cell.SetText("DropRateLabel", FormatRate(stage, 100.0 * chance.Seed / stage._rewardItemTotalSeed));
        });
    }

    private static void UpdateRandomRewardGrade(Node panel, DesignStage.Data stage)
    {
        panel.FillGrid("PassiveSkillReward", panel.Require("Chance"), GachaOdds.Of(stage).Grades, (cell, grade) =>
        {
            cell.Name = $"{grade.Prize.Grade}";
            cell.SetIcon("Card", TableManager.Require<DesignItem>().Require(grade.Prize.Id)._background);
            cell.SetText("DropRateLabel", FormatRate(stage, grade.Percent));
        });
    }

    /// <summary>
    /// The percent sign stands outside the format, where it would multiply by 100 again: 12.5 gives
    /// "12.50%". A total below 1 gives a dash, which also hides the result of dividing by zero.
    /// </summary>
    private static string FormatRate(DesignStage.Data stage, double percent) =>
        stage._rewardItemTotalSeed < 1 ? "-" : string.Create(CultureInfo.InvariantCulture, $"{percent:##0.00}%");

    /// <summary>
    /// Visibility is decided once here, from the payment rule and LastCleared, whereas the click
    /// handlers for claiming and for the odds read their stage when pressed and so follow later
    /// changes.
    /// </summary>
    private void InitButtons()
    {
        var buttons = Node.Require("Buttons");
        var paysByClaim = _designWorld.Rules.PaysByClaim;
        buttons.SetActive("StartBtn_NolimitItem", !paysByClaim);
        buttons.SetActive("StartBtn_NoNeedItem", paysByClaim);
        buttons.SetActive("SweepBtn", !paysByClaim && LastCleared > 0);
        buttons.SetActive("RewardBtn", paysByClaim && LastCleared > 0);
        buttons.Require<UIGrid>().Reposition();
        buttons.Require<EntryButton>("RewardBtn").Show(_designWorld);

        buttons.OnClick("StartBtn_NolimitItem", StartBattle);
        buttons.OnClick("StartBtn_NoNeedItem", StartBattle);
        buttons.OnClick("SweepBtn", OpenSweep);
        buttons.OnClick("RewardBtn", () => BattleRewardClaim.Ask(WorldEntry.RequireStage(_designWorld._id, LastCleared)));
        Node.OnClick("InfoBtn", () => PopupManager.Open<PopupShopGatchaProbability>().InitPopupStageRandomReward(SelectedStage));
    }

    private void StartBattle()
    {
        // The cost is checked only where the fight itself is paid for, and only after the stage
        // has passed its own check.
        if (WorldEntry.CheckStage(SelectedStage) && (_designWorld.Rules.PaysByClaim || WorldEntry.CheckCost(_designWorld)))
        {
            WorldEntry.Enter(SelectedStage);
        }
    }
}
