/*
 * Fills one list row for a stage from its NormalStageState, called again whenever the row must
 * show new progress. Show names the row by the stage id, then hands over to helpers that each fill
 * one part. ShowCondition writes the label that ShowOpenings then measures, so their order
 * matters.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Fills a row in the list of a normal world's stages ("WorldMaps/StageRow").</summary>
public static class NormalStageRow
{
    private const float LineWidth = 474;
    private const float Gap = 8;

    /// <summary>What a tag has beside its words.</summary>
    private const int TagMargin = 41;

    public static void Show(Node row, NormalStageState stage)
    {
        row.Name = $"{stage.Row._id}";
        StageRoad.ShowPortrait(row, stage);
        ShowCondition(row, stage);
        ShowState(row.Require("State"), stage);
        // Must follow ShowCondition: the tags start where the condition text just written ends.
        ShowOpenings(row, stage);
        row.SetActive("Reward", stage.HasFirstRewards);
    }

    private static void ShowCondition(Node row, NormalStageState stage)
    {
        var condition = row.ShowOnly(stage.IsTooStrong ? "Condition/ConditionNotOpen" : "Condition/ConditionOpen");
        condition.SetText("Name", $"{StageNames.Number(stage.Row)} {stage.Row.GetWorldName()}");
        condition.SetRequiredPower("ConditionLabel", stage.Row);
    }

    /// <summary>One after the other behind the words of the condition, and smaller where these leave too little room.</summary>
    private static void ShowOpenings(Node row, NormalStageState stage)
    {
        var tags = row.Require("OpeningLine/Openings");
        tags.RemoveChildren();
        foreach (var opening in stage.IsCleared ? [] : StageOpenings.Of(stage.Row._id))
        {
            // Each tag is a copy of the row's own "Opening" node; its plate is as wide as the
            // words plus TagMargin, so a 60 wide text gets 101.
            var tag = tags.AddChild(row.Require("Opening"));
            tag.Require<UISprite>("Plate").Width = TagMargin + (int)tag.SetText("Label", opening.NameText).TextSize.X;
        }

        var condition = row.Require<UILabel>($"Condition/{(stage.IsTooStrong ? "ConditionNotOpen" : "ConditionOpen")}/ConditionLabel");
        var (left, width) = (condition.TextSize.X + Gap, tags.LineUp(Gap));
        // With a 300 wide text, left is 308 and 166 remain; tags 200 wide shrink to 0.83 and are
        // centred at 391. The divisor of at least 1 covers a line without tags.
        var scale = Math.Min(1, (LineWidth - left) / Math.Max(1, width));
        tags.Scale = new Vector3(scale);
        tags.Position = new Vector3(left + (width * scale / 2), 0, 0);
    }

    private static void ShowState(Node marks, NormalStageState stage)
    {
        marks.SetActive("Boss", stage.HasBoss);
        marks.SetActive("NowHere", stage.IsHere);
        marks.SetActive("NotOpen", stage.IsBarred);
        marks.SetActive("Clear", stage is { IsCleared: true, IsHere: false, IsBarred: false });
        marks.SetActive("Ahead", stage is { IsCleared: false, IsHere: false, IsBarred: false });
        marks.Require<UIGrid>().Reposition();
    }
}
