using System.Diagnostics;

namespace Brimoth.Bench;

/// <summary>Times code, in milliseconds. The fastest run counts, so that a busy machine doesn't.</summary>
public static class Timing
{
    public const double FrameMilliseconds = 1000 / 60.0;

    private const double SteadySeconds = 2;
    private const double NotableGain = 0.95;

    /// <summary>Each measure runs as briefly as it can, only to show that it still works.</summary>
    public static bool IsDryRun { get; set; }

    public static int Rounds(int usual) => IsDryRun ? 1 : usual;

    /// <summary>
    /// The fastest run of each, taken in turns, so that a busy machine slows both alike. The JIT compiler goes on optimising hot
    /// code for a while, so both run until neither has become notably faster for some time.
    /// </summary>
    /// <param name="prepare">Runs before each round of either, and isn't timed.</param>
    public static (double Ours, double Yardstick) BestOfBoth(Action ours, Action yardstick, Action? prepare = null)
    {
        var best = (Ours: TimePrepared(ours), Yardstick: TimePrepared(yardstick));
        var steady = best;
        for (var since = Stopwatch.GetTimestamp(); !IsDryRun && Stopwatch.GetElapsedTime(since).TotalSeconds < SteadySeconds;)
        {
            best = (Math.Min(best.Ours, TimePrepared(ours)), Math.Min(best.Yardstick, TimePrepared(yardstick)));
            if (best.Ours < steady.Ours * NotableGain || best.Yardstick < steady.Yardstick * NotableGain)
            {
                (steady, since) = (best, Stopwatch.GetTimestamp());
            }
        }

        return best;

        double TimePrepared(Action work)
        {
            prepare?.Invoke();
            return Time(work);
        }
    }

    /// <summary>The fastest of so many runs, after one to warm up.</summary>
    public static double Best(int rounds, Action work)
    {
        work();
        return Enumerable.Range(0, Rounds(rounds)).Min(_ => Time(work));
    }

    private static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
