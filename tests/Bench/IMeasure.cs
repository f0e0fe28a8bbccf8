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
    /// <summary>The fastest run of each, taken in turns, so that a busy machine slows both alike.</summary>
    public static (double Ours, double Yardstick) BestOfBoth(int rounds, Action ours, Action yardstick)
    {
        var best = (Ours: double.MaxValue, Yardstick: double.MaxValue);
        for (var i = 0; i < rounds; i++)
        {
            best = (Math.Min(best.Ours, Best(1, ours)), Math.Min(best.Yardstick, Best(1, yardstick)));
        }

        return best;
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
