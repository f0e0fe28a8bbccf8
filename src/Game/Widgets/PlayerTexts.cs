namespace Brimoth;

/// <summary>How other players are shown, in the guild as in the chat.</summary>
public static class PlayerTexts
{
    private const int StageText = 20106;
    private const int PowerText = 51207;
    private const int OnlineText = 51411;
    private const int WithinTheHourText = 51412;
    private const int HoursAgoText = 51413;
    private const int DaysAgoText = 51414;
    private const int MostDays = 30;

    public static string GetBattleStatString(double battleStat) => Texts.Format(PowerText, UnitNumberLabel.ConvertUnitText(battleStat));

    public static string GetRecentlyLoggedInAtToString(DateTime time) => (Util.GetCurrentTime() - time) switch
    {
        { TotalMinutes: <= 10 } => Texts.Get(OnlineText),
        { TotalMinutes: <= 60 } => Texts.Get(WithinTheHourText),
        { TotalHours: < 24 and var hours } => Texts.Format(HoursAgoText, (int)hours),
        var elapsed => Texts.Format(DaysAgoText, Math.Min(elapsed.Days, MostDays)),
    };

    /// <summary>Empty for a stage that the tables don't have.</summary>
    public static string GetStageString(int stageId) =>
        TableManager.Require<DesignStage>().GetData(stageId) is { } stage && stage.GetDesignWorld() is { } world
            ? Texts.Format(StageText, world._order, stage._stage, world.GetNormalWorldTypeString())
            : "";

    /// <summary>The look of the legend that the player wears, else that of his hero.</summary>
    public static int GetLookId(int characterId, int legendId) =>
        TableManager.Require<DesignLegend>().GetData(legendId)?._characterId is > 0 and var look ? look : characterId;

    /// <inheritdoc cref="GetLookId"/>
    public static DesignActor.Data? GetDesignActor(int characterId, int legendId) =>
        TableManager.Require<DesignCharacter>().GetData(GetLookId(characterId, legendId))?.GetDesignActor();
}
