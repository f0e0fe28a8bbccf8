using System.Diagnostics;

namespace Brimoth.Bench;

/// <summary>
/// What a player waits for every day: from the start of the program, its server included, until the main scene is seen.
/// Against an empty window until its first frame.
/// </summary>
public sealed class StartMeasure : IMeasure
{
    private const int Rounds = 9;
    private const int TimeoutMilliseconds = 60_000;

    /// <summary>The program that players start.</summary>
    private static readonly string Game = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Play/ready/Brimoth.Desktop.dll"));

    public string Name => "start";

    /// <summary>About 6 on a quiet virtual machine, where mapping memory takes the largest part and varies most.</summary>
    public double Allowed => 7;

    public (double Ours, double Yardstick) Run()
    {
        var folder = Directory.CreateTempSubdirectory("brimoth-bench").FullName;
        try
        {
            string[] game = [Game, "--data", folder, "--proof", Path.Combine(folder, "main.png"), SceneNames.Main];
            string[] empty = [Environment.GetCommandLineArgs()[0], EmptyWindow.Argument];

            // The first start makes the account and tells the story.
            Time(game, "Main is shown.");
            var rounds = Timing.Rounds(Rounds);
            var (ours, yardstick) = (new double[rounds], new double[rounds]);
            for (var i = 0; i < rounds; i++)
            {
                (ours[i], yardstick[i]) = (Time(game, "Main is shown."), Time(empty, EmptyWindow.Line));
            }

            return (Median(ours), Median(yardstick));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Single starts vary by a third.</summary>
    private static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);

    /// <summary>Milliseconds from the start of the program until it writes that line.</summary>
    private static double Time(string[] program, string line)
    {
        var clock = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo("dotnet", program) { RedirectStandardOutput = true })!;
        using var timeout = new Timer(_ => process.Kill(entireProcessTree: true), null, TimeoutMilliseconds, Timeout.Infinite);
        while (process.StandardOutput.ReadLine() is { } written)
        {
            if (written == line)
            {
                var time = clock.Elapsed.TotalMilliseconds;
                process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                return time;
            }
        }

        throw new InvalidOperationException($"{program[0]} ended before it wrote \"{line}\".");
    }
}
