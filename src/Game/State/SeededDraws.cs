namespace Brimoth;

/// <summary>Draws that the client makes and the server repeats. Both walk the same random number table.</summary>
public static class SeededDraws
{
    public const int Positions = 10000;

    /// <summary>Chances are given out of this.</summary>
    public const int Certain = DesignRandomSeed.MaxValue;

    public static int Next(int position) => position >= Positions ? 1 : position + 1;

    /// <summary>One try at a keep mark; each failure in a row makes the next try likelier.</summary>
    public static bool Enchants(DesignKeepMarkEnchant.Data next, int failures, int position) =>
        TableManager.Get<DesignRandomSeed>()?.GetData(position)?._value
            <= Math.Min(next.successRate + ((long)next.plusSuccessRate * failures), Certain);

    /// <summary>The first draw after a small seed is far from even, so it is thrown away.</summary>
    public static Xorshift Generator(int position)
    {
        var generator = new Xorshift(TableManager.Get<DesignRandomSeed>()?.GetData(position)?._value ?? position);
        generator.Next(int.MaxValue);
        return generator;
    }

    /// <summary>Rolls a new option into every slot that isn't locked, in the order in which the slots were first stored.</summary>
    /// <param name="pool">All rows of the item's kind, in the order of the table.</param>
    public static void Roll(Xorshift generator, IReadOnlyList<DesignRandomOptionMagic.Data> pool, IEnumerable<RandomOption> slots)
    {
        var weights = pool.Sum(row => row.seed);
        foreach (var slot in slots)
        {
            if (slot._isLock || weights < 1)
            {
                continue;
            }

            var drawn = Util.Next(generator, weights);
            var sum = 0;
            foreach (var row in pool)
            {
                sum += row.seed;
                if (sum > drawn)
                {
                    slot._designId = row.id;
                    break;
                }
            }
        }
    }
}
