namespace Brimoth;

/// <summary>
/// On an account's first day some buttons of the main scene wait for a stage each, so that the player gets to know one thing after the other.
/// </summary>
public static class FirstDay
{
    public const string Events = "open_Event";
    public const string SevenDays = "open_7dMission";
    public const string SpecialEvents = "open_SpecialEvent";

    /// <summary>What the stages of this day open. Who comes back later finds everything there.</summary>
    public static IEnumerable<StageOpenings.Opening> Openings => IsOver ? [] :
    [
        new(StageOf(Events), 822627, "calendar"),
        new(StageOf(SevenDays), 822628, "week"),
        new(StageOf(SpecialEvents), 822629, "star"),
    ];

    private static bool IsOver => Util.GetCurrentTime().Date > Global.Instance._User._createTime.Date;

    /// <param name="button">One of the constants.</param>
    public static bool Shows(string button) => IsOver || StageManager.Instance.IsClearStage(StageOf(button));

    private static int StageOf(string button) => TableManager.GameConfig(button, 0);
}
