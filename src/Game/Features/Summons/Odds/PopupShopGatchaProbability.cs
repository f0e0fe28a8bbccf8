/*
 * Fills one popup with the odds that GachaOdds works out, for three sources with an entry method
 * each. Offers and stages share Show, which writes the title, the rows and the sums by grade; a
 * box has its own grid of cards and no sums. All three end in InitStepUp, whose arrows call the
 * same entry method again with the neighbour, so paging refills the open popup instead of opening
 * another.
 */
using System.Numerics;
using RewardType = Brimoth.DesignGachaLevelBonus.Data.eRewardType;

namespace Brimoth;

/// <summary>The rate table of a summon offer, step by step, of a stage's random rewards, stage by stage, or of a random box.</summary>
public sealed class PopupShopGatchaProbability : PopupBase
{
    private const int SummonText = 54601;
    private const int BulkText = 54602;
    private const int LevelRewardText = 54607;
    private const int RepeatRewardText = 54608;
    private const int StageText = 824502;
    private const int BoxText = 824515;
    private const int GradesInLine = 5;
    private const int GradesWidth = 635;
    private const int MostGradeWidth = 154;
    private const int GradeGap = 5;

    public void InitPopup(GachaGroup offer)
    {
        var bulkStep = offer.FIndThirdGatchaLevel();
        Show(offer.GetTitle(), GachaOdds.Of(offer), bulkStep is null
            ? Texts.Get(SummonText)
            : Texts.Format(BulkText, bulkStep._step, bulkStep._gachaCountList[GachaGroup.BulkIndex]));

        // The last step has no further level to reach, so its footer shows the repeat bonus
        // instead of the one for levelling up.
        var isLast = offer.GetNextStep() is null;
        ShowReward(offer.GetBonus(isLast ? RewardType.repeat : RewardType.levelUp), isLast ? RepeatRewardText : LevelRewardText);
        InitStepUp(offer.GetPrevStep(), offer.GetNextStep(), InitPopup);
    }

    public void InitPopupStageRandomReward(DesignStage.Data stage)
    {
        var world = TableManager.Require<DesignWorld>().Require(stage._worldId);
        Show($"{Texts.Get(world._name)} {StageNames.Floor(stage)}", GachaOdds.Of(stage), Texts.Get(StageText));
        Node.ShowOnly("Footer/NoReward");

        var stages = TableManager.Require<DesignStage>();
        // Paging stays within the world: the neighbours are the stage numbers one below and one
        // above, and a missing one hides its arrow.
        InitStepUp(stages.GetStage(world._id, stage._stage - 1), stages.GetStage(world._id, stage._stage + 1), InitPopupStageRandomReward);
    }

    public void InitPopupRandomBox(DesignShop.Data product)
    {
        var box = TableManager.Require<DesignItemRewardGroup>().FindDrawn(product._functionValue[0]);
        ShowTitle(product.GetShopItemName(), Texts.Get(BoxText));
        Node.Require("Desc").Position = Node.Require("DescAboveContents").Position;
        Node.SetActive("CharacterProbability", false);
        Node.SetActive("Contents", true);
        // Box prizes are made by OfItem, so they are neither heroes nor patterns, and AddCard ends
        // in the ItemCard that is required here. It is given a fraction: 2.5 percent goes in as
        // 0.025.
        Node.Require<RowList>("Contents").Fill(GachaOdds.Of(box).Rows, static (place, row) =>
            row.Prize.AddCard(place.Require("Card")).Require<ItemCard>().SetProbability((float)row.Percent / 100));
        Node.ShowOnly("Footer/NoReward");
        // Two nulls hide both arrows, and give nothing to infer the type from, so it is named.
        InitStepUp<DesignShop.Data>(previous: null, next: null, InitPopupRandomBox);
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    private void Show(string title, GachaOdds odds, string description)
    {
        ShowTitle(title, description);
        var list = Node.Require<RowList>("CharacterProbability");
        list.Fill(odds.Rows, (node, row) => FillRow(node, row.Prize, odds.Format(row.Percent)));
        list.ScrollToTop();
        ShowGrades([.. odds.Grades], odds);
    }

    private void ShowTitle(string title, string description)
    {
        Node.SetText("ProductName", title);
        Node.SetText("Desc", description);
    }

    /// <summary>Five fit into the line; fewer are wider, more are drawn smaller.</summary>
    private void ShowGrades(List<GachaOdds.Row> grades, GachaOdds odds)
    {
        var grid = Node.Require<UIGrid>("GradeProbability");
        // Whole-number division: five grades or more get 635 / 5 = 127 each; four would get 158
        // and are held at 154, as are fewer. The lower bound of 1 prevents a division by zero when
        // there are no grades.
        var width = Math.Min(MostGradeWidth, GradesWidth / Math.Clamp(grades.Count, 1, GradesInLine));
        grid.CellWidth = width;
        Node.FillGrid("GradeProbability", Node.Require("Item_GradeProbabilitySet"), grades, (node, grade) =>
        {
            foreach (var part in (string[])["", "Tag", "GradeLabel"])
            {
                node.Require<UIWidget>(part).Width = width - GradeGap;
            }

            node.SetColor("Tag", grade.Prize.Color);
            node.SetText("GradeLabel", grade.Prize.GradeName);
            // Format pads the number to nine characters, so 2.5 comes with two leading blanks,
            // which line up the rows of the list but would shift a label that stands alone.
            node.SetText("ProbabilityLabel", odds.Format(grade.Percent).TrimStart());
        });
        // Up to five grades keep the scale 1; seven, each 127 wide, shrink to 5 / 7, about 0.71,
        // and so take the width of five.
        grid.Node.Scale = new Vector3((float)GradesInLine / Math.Max(GradesInLine, grades.Count));
    }

    /// <summary>
    /// The card is built with a count of 1, which it doesn't show; the real count stands beside the
    /// name, for items only.
    /// </summary>
    private static void FillRow(Node row, GachaPrize prize, string rate)
    {
        (prize with { Count = 1 }).AddCard(row.Require("Card"));
        row.SetText("FameLabel", prize.GradeName).Color = prize.Color;
        row.SetText("NameLabel", prize.IsHero ? prize.Name : $"{prize.Name} X {prize.Count:N0}");
        row.SetText("NormalSlotLabel", rate);
    }

    private void ShowReward(DesignGachaLevelBonus.Data? bonus, int captionText)
    {
        var footer = Node.ShowOnly(bonus is null ? "Footer/NoReward" : "Footer/LvUpReward");
        if (bonus is not null)
        {
            footer.SetText("StaticLabel", captionText);
            footer.Require<RewardRow>("ItemCardPosition").Show(bonus._rewardItem.Keys, bonus._rewardItem.Values);
        }
    }

    private void InitStepUp<T>(T? previous, T? next, Action<T> show) where T : class
    {
        Bind("Move/Left", previous);
        Bind("Move/Right", next);

        void Bind(string arrow, T? neighbour)
        {
            if (Node.SetActive(arrow, neighbour is not null))
            {
                Node.OnClick(arrow, () => show(neighbour!));
            }
        }
    }
}
