using System.Diagnostics;

namespace Brimoth.Bench;

/// <summary>One line of ./bench: our time against a yardstick taken in the same run.</summary>
public interface IMeasure
{
    string Name { get; }

    /// <summary>The highest ratio of ours to the yardstick that passes.</summary>
    double Allowed { get; }

    (double Ours, double Yardstick) Run();
}

public static class Stopclock
{
    /// <summary>
    /// The fastest run of each, taken in turns for two seconds, so that a busy machine slows both alike. The first half is
    /// for the compiler, which makes much-used code faster while it runs.
    /// </summary>
    public static (double Ours, double Yardstick) BestOfBoth(Action ours, Action yardstick)
    {
        var best = (Ours: double.MaxValue, Yardstick: double.MaxValue);
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds is < 2 and var now;)
        {
            var time = (Time(ours), Time(yardstick));
            if (now > 1)
            {
                best = (Math.Min(best.Ours, time.Item1), Math.Min(best.Yardstick, time.Item2));
            }
        }

        return best;

        static double Time(Action work)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    /// <summary>Milliseconds of the fastest of <paramref name="rounds"/> runs, after one to warm up.</summary>
    public static double Best(int rounds, Action work)
    {
        work();
        var best = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }
}
