using System.Diagnostics;

namespace Brimoth.Bench;

/// <summary>One line of ./bench: our time against a yardstick taken in the same run.</summary>
public interface IMeasure
{
    string Name { get; }

    /// <summary>It takes minutes, and runs only when it is named.</summary>
    bool IsLong => false;

    /// <summary>The highest ratio of ours to the yardstick that passes.</summary>
    double Allowed { get; }

    (double Ours, double Yardstick) Run();
}

public static class Stopclock
{
    /// <summary>
    /// The fastest run of each, taken in turns, so that a busy machine slows both alike. The compiler makes much-used code
    /// faster while it runs, which takes longest where little else has run before: both go on until neither has gained a
    /// twentieth for two seconds.
    /// </summary>
    public static (double Ours, double Yardstick) BestOfBoth(Action ours, Action yardstick)
    {
        var best = (Ours: double.MaxValue, Yardstick: double.MaxValue);
        var steady = best;
        for (var since = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(since).TotalSeconds < 2;)
        {
            best = (Math.Min(best.Ours, Time(ours)), Math.Min(best.Yardstick, Time(yardstick)));
            if (best.Ours < steady.Ours * 0.95 || best.Yardstick < steady.Yardstick * 0.95)
            {
                (steady, since) = (best, Stopwatch.GetTimestamp());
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
