using System.Diagnostics;
using System.Globalization;
using static System.FormattableString;

namespace Brimoth.Bench;

/// <summary>
/// The share of short visits that bring no new stage, and no floor or goal by the guide, from the second week on: of a player who has eight
/// minutes three times a day, and takes a moment for each press. VISITS="3 4" plays with other luck, each number in a process of its own,
/// VISITS_GUIDE=1 as somebody who only follows the guide, VISITS_WEEK=60 as one who played for so many minutes a day in his first week.
/// </summary>
public sealed class VisitsMeasure : IMeasure
{
    public const string Argument = "--visits";

    private const string UsualSeeds = "1 2";
    private const int VisitsPerDay = 3;
    private const int FirstDay = 7;
    private const int LastDay = 30;
    private const float PressSeconds = 1.2f;
    private const double AllowedShare = 0.15;

    private static readonly TimeSpan Length = TimeSpan.FromMinutes(8);

    public string Name => "visits";

    public bool IsLong => true;

    public double Allowed => 1;

    public (double Ours, double Yardstick) Run()
    {
        if (Timing.IsDryRun)
        {
            return (Play(seed: 1, lastDay: 1), AllowedShare);
        }

        var runs = (Environment.GetEnvironmentVariable("VISITS") ?? UsualSeeds).Split(' ').Select(Start).ToList();
        return (runs.ConvertAll(Finish).Average(), AllowedShare);
    }

    /// <summary>Writes the share for one seed.</summary>
    public static void PlayAlone(string seed) => Console.WriteLine(Invariant($"{Play(int.Parse(seed, null), LastDay)}"));

    private static Process Start(string seed) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
    {
        ArgumentList = { Environment.GetCommandLineArgs()[0], Argument, seed },
        RedirectStandardOutput = true,
    })!;

    private static double Finish(Process run)
    {
        using (run)
        {
            var share = run.StandardOutput.ReadToEnd();
            run.WaitForExit();
            return run.ExitCode == 0 ? double.Parse(share, CultureInfo.InvariantCulture) : double.PositiveInfinity;
        }
    }

    private static double Play(int seed, int lastDay)
    {
        using var robot = new Robot(seed, isGuideOnly: Environment.GetEnvironmentVariable("VISITS_GUIDE") is not null, pause: PressSeconds);
        var day = 1;
        if (Environment.GetEnvironmentVariable("VISITS_WEEK") is { } minutes)
        {
            for (; day <= FirstDay; day++)
            {
                Visit(robot, TimeSpan.FromMinutes(int.Parse(minutes, null)), perDay: 1);
            }
        }

        var (visits, empty) = (0, 0);
        for (; day <= lastDay; day++)
        {
            for (var number = 1; number <= VisitsPerDay; number++)
            {
                var before = (Stages: robot.Diary.Wins.Count, robot.ByGuide);
                var now = Visit(robot, Length, VisitsPerDay);
                if (day >= FirstDay)
                {
                    visits++;
                    empty += now == before ? 1 : 0;
                }

                Console.Error.WriteLine(Invariant($"seed {seed}  day {day,2}.{number}  stages {now.Stages} (+{now.Stages - before.Stages})  ")
                    + Invariant($"goals {now.ByGuide.Goals} ({now.ByGuide.Goals - before.ByGuide.Goals:+0;-0;+0})  ")
                    + Invariant($"floors +{now.ByGuide.Floors - before.ByGuide.Floors}  {PaceReport.Visit(robot.Diary)}"));
            }
        }

        return visits > 0 ? (double)empty / visits : 0;
    }

    /// <summary>Comes back when the next one is due.</summary>
    private static (int Stages, (int Goals, int Floors) ByGuide) Visit(Robot robot, TimeSpan length, int perDay)
    {
        robot.Play(length);
        var now = (robot.Diary.Wins.Count, robot.ByGuide);
        robot.ComeBackAfter((TimeSpan.FromDays(1) / perDay) - length);
        return now;
    }
}
