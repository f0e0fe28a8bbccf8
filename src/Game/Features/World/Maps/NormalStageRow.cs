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
        if (row.SetActive("Reward", stage.HasFirstRewards))
        {
            row.Require<RewardRow>("Reward/ItemIconPosition")
                .Show(stage.Row._firstRewardItemType.Select(itemId => new ItemReward(itemId, 0)));
        }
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

    /// <summary>What the first clear opens.</summary>
    private static void ShowOpenings(Node marks, NormalStageState stage)
    {
        var config = TableManager.Require<DesignGameConfig>();
        Mark("ContentOpen", ContentStages(config));
        Mark("NewGearOpen", [config._openMenuAccessory, config._openMenuCharm]);
        Mark("PromotionOpen", UtilXml.Split(TableManager.GameConfig("open_PromotionStage")).Select(ParseId));
        Mark("AltarOpen", [config._openMenuAltar]);
        marks.Require<UIGrid>().Reposition();

        void Mark(string name, IEnumerable<int> stageIds) => marks.SetActive(name, !stage.IsCleared && stageIds.Contains(stage.Row._id));
    }

    private static int[] ContentStages(DesignGameConfig config) =>
    [
        config._openMenuCharacteristic, ParseId(config._openMenuTreasure?.ElementAtOrDefault(1)), config._openMenuDungeon,
        config._openMenuTown, config._openMenuMastery, config._openMenuWorldBoss, config._openMenuSoulStone,
        config._passiveSlotOpenStage.FirstOrDefault(), config._openMenuPattern, config._openMenuPet,
    ];

    private static int ParseId(string? text) => int.TryParse(text, out var stageId) ? stageId : 0;
}
