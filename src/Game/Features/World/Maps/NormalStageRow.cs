namespace Brimoth;

/// <summary>Fills a row in the list of a normal world's stages ("WorldMaps/StageRow").</summary>
public static class NormalStageRow
{
    public static void Show(Node row, NormalStageState stage)
    {
        row.Name = $"{stage.Row._id}";
        StageRoad.ShowPortrait(row, stage);
        ShowCondition(row, stage);
        ShowState(row.Require("State"), stage);
        row.FillGrid("Openings", row.Require("Opening"), stage.IsCleared ? [] : StageOpenings.Of(stage.Row._id),
            (tag, opening) => tag.SetText("", opening.NameText));
        row.SetActive("Reward", stage.HasFirstRewards);
    }

    private static void ShowCondition(Node row, NormalStageState stage)
    {
        var condition = row.ShowOnly(stage.IsTooStrong ? "Condition/ConditionNotOpen" : "Condition/ConditionOpen");
        condition.SetText("Name", $"{StageNames.Number(stage.Row)} {stage.Row.GetWorldName()}");
        condition.SetRequiredPower("ConditionLabel", stage.Row);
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
