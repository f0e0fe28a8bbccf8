namespace Brimoth;

/// <summary>Writes the combat power of a stage into a label.</summary>
public static class StagePower
{
    private const int NeededText = 20209;
    private const int RecommendedText = 822001;
    private const int PlainText = 822501;
    private const int NoneText = 822503;

    /// <summary>For a stage that admits a weaker party; red then.</summary>
    public static void SetRecommendedPower(this Node node, string path, DesignStage.Data stage) =>
        node.SetText(path, Describe(RecommendedText, stage)).Color = WorldEntry.IsTooWeakFor(stage) ? NodeSetters.Lacking : Color.White;

    /// <summary>For a stage that refuses a weaker party.</summary>
    public static void SetRequiredPower(this Node node, string path, DesignStage.Data stage) =>
        node.SetText(path, stage._minBattlePoint > 0
            ? Describe(WorldEntry.IsTooWeakFor(stage) ? NeededText : PlainText, stage)
            : Texts.Get(NoneText));

    public static string DescribeNeed(DesignStage.Data stage) => Describe(NeededText, stage);

    /// <summary>Rounded, the power that one has and the power that a stage takes often look the same: what is missing doesn't.</summary>
    public static string DescribeMissing(DesignStage.Data stage) =>
        UnitNumberLabel.ConvertUnitText(StageManager.Instance.GetPowerFor(stage) - PartyManager.Instance.GetCurrentPartyBattleStat());

    private static string Describe(int textId, DesignStage.Data stage) =>
        Texts.Format(textId, UnitNumberLabel.ConvertPowerText(stage._minBattlePoint));
}
