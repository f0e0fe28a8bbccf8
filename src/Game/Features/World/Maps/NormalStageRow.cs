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
        ShowOpenings(row.Require("Openings"), stage);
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

    /// <summary>What the first clear opens, by name.</summary>
    private static void ShowOpenings(Node marks, NormalStageState stage)
    {
        var config = TableManager.Require<DesignGameConfig>();
        Mark("ContentOpen",
            ("Characteristic", config._openMenuCharacteristic),
            ("Treasure", ParseId(config._openMenuTreasure?.ElementAtOrDefault(1))),
            ("Dungeon", config._openMenuDungeon),
            ("Town", config._openMenuTown),
            ("Mastery", config._openMenuMastery),
            ("WorldBoss", config._openMenuWorldBoss),
            ("SoulStone", config._openMenuSoulStone),
            ("Passive", config._passiveSlotOpenStage.FirstOrDefault()),
            ("Pattern", config._openMenuPattern),
            ("Pet", config._openMenuPet));
        Mark("NewGearOpen", ("Accessory", config._openMenuAccessory), ("Charm", config._openMenuCharm));
        Mark("PromotionOpen", [.. UtilXml.Split(TableManager.GameConfig("open_PromotionStage")).Select(id => ("Promotion", ParseId(id)))]);
        Mark("AltarOpen", ("Altar", config._openMenuAltar));
        marks.Require<UIGrid>().Reposition();

        void Mark(string kind, params (string Name, int StageId)[] openings)
        {
            var opening = Array.Find(openings, opening => opening.StageId == stage.Row._id).Name;
            if (marks.SetActive(kind, opening is not null && !stage.IsCleared))
            {
                marks.ShowOnly($"{kind}/{opening}");
            }
        }
    }

    private static int ParseId(string? text) => int.TryParse(text, out var stageId) ? stageId : 0;
}
