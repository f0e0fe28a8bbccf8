namespace Brimoth;

/// <summary>Random numbers: each thread draws from a generator of its own.</summary>
public static partial class Util
{
    private static readonly Lock LockObject = new();
    private static Random _global = new();

    [ThreadStatic]
    private static Random? _local;

    /// <summary>The calling thread's generator; don't pass it on.</summary>
    public static Random Local
    {
        get
        {
            if (_local is null)
            {
                lock (LockObject)
                {
                    _local = new Random(_global.Next());
                }
            }

            return _local;
        }
    }

    public static Random GetRandom() => Local;

    /// <summary>Makes the draws of this thread, and of threads yet to draw, repeatable.</summary>
    public static void SetSeed(int seed)
    {
        lock (LockObject)
        {
            _global = new Random(seed);
            _local = null;
        }
    }

    public static int Next() => Local.Next();

    /// <summary>0 to <paramref name="maxValue"/> - 1.</summary>
    public static int Next(int maxValue) => Local.Next(maxValue);

    /// <summary><paramref name="minValue"/> to <paramref name="maxValue"/> - 1.</summary>
    public static int Next(int minValue, int maxValue) => Local.Next(minValue, maxValue);

    public static int Next(Xorshift generator, int maxValue) => generator.Next(maxValue);

    /// <summary>In [0, 1).</summary>
    public static decimal NextDecimal() => (decimal)Local.NextDouble();

    /// <summary>1 to 10000: the seed that requests carry.</summary>
    public static int RandomSeed() => Next(1, 10001);

    /// <summary>An index, chosen by weight. A weight of 0 is never chosen; 0 when nothing can be.</summary>
    public static int getRandomSeedValue(IReadOnlyList<int> weights) => Math.Max(0, PickOrNone(weights));

    /// <summary>The same, but -1 when nothing can be chosen.</summary>
    public static int PickOrNone(IReadOnlyList<int> weights)
    {
        var sum = 0L;
        foreach (var weight in weights)
        {
            sum += weight;
        }

        if (sum <= 0)
        {
            return -1;
        }

        var left = Local.NextInt64(sum);
        for (var i = 0; i < weights.Count; i++)
        {
            left -= weights[i];
            if (left < 0)
            {
                return i;
            }
        }

        return -1;
    }
}
