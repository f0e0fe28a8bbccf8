namespace Brimoth.Bench;

/// <summary>
/// The day on which the robot wins the last stage, against a week. PACE="30 60" plays thirty days of sixty minutes to their end,
/// PACE_SEED=5 with other luck, PACE_HERO=3 with the third hero from the start, PACE_GUIDE=1 as a newcomer who only follows the guide,
/// with the time of every goal and the longest stand.
/// </summary>
public sealed class PaceMeasure : IMeasure
{
    private const int PlannedDays = 7;
    private const string UsualPlay = "10 60";
    private const string DryRunPlay = "2 1";

    public string Name => "pace";

    public bool IsLong => true;

    public double Allowed => 1.3;

    public (double Ours, double Yardstick) Run()
    {
        var plan = Environment.GetEnvironmentVariable("PACE");
        var play = Array.ConvertAll((Timing.IsDryRun ? DryRunPlay : plan ?? UsualPlay).Split(' '), word => int.Parse(word, null));
        var (days, session) = (play[0], TimeSpan.FromMinutes(play[1]));
        var isGuideOnly = Environment.GetEnvironmentVariable("PACE_GUIDE") is not null;
        var seed = Number("PACE_SEED", otherwise: 1);
        using var robot = new Robot(seed, isGuideOnly, Number("PACE_HERO", otherwise: 0));
        if (!Timing.IsDryRun && !isGuideOnly)
        {
            robot.SaveWins(Path.Combine(PaceAccounts.Folder, $"{seed}"));
        }

        var ledgers = new List<Dictionary<int, Diary.Account>>();
        var growth = new SortedDictionary<int, List<GrowthStep>>();
        for (var day = 1; day <= days && (plan is not null || !Robot.HasWonAll); day++)
        {
            if (day > 1)
            {
                robot.ComeBackAfter(TimeSpan.FromDays(1) - session);
            }

            robot.Play(session);
            ledgers.Add(robot.Diary.Ledger.ToDictionary());
            Console.Error.WriteLine($"day {day}, {PaceReport.Day(robot.Diary)}");
            if (PaceReport.ReportedDays.Contains(day))
            {
                growth[day] = robot.PriceGrowth(PaceReport.Income(ledgers));
            }
        }

        var diary = robot.Diary;
        var goals = isGuideOnly ? PaceReport.Goals(diary) : PaceReport.SlowGoals(diary);
        Console.Error.WriteLine(string.Join('\n', [.. PaceReport.Stages(diary), .. PaceReport.Duels(diary.Duels), .. goals, .. PaceReport.Goods(diary), .. PaceReport.GoodsByDay(ledgers),
            .. PaceReport.Growth(growth)]));
        Console.Error.WriteLine(isGuideOnly ? PaceReport.Guided(diary) : PaceReport.Errands(diary));
        return (Robot.HasWonAll ? diary.Wins[^1].Day : double.PositiveInfinity, PlannedDays);
    }

    private static int Number(string variable, int otherwise) =>
        Environment.GetEnvironmentVariable(variable) is { } text ? int.Parse(text, null) : otherwise;
}
