/*
 * Times 100,000 evaluations of one stat of the hero from RichAccount against as many dictionary
 * lookups, and refuses to give a result if the evaluations allocate.
 */
namespace Brimoth.Bench;

/// <summary>A stat evaluated again though nothing has changed, against one dictionary lookup.</summary>
public sealed class BonusMeasure : IMeasure
{
    private const int Rounds = 100_000;

    public string Name => "bonus";

    public double Allowed => 3;

    public (double Ours, double Yardstick) Run()
    {
        var hero = RichAccount.Make();
        var lookup = Enumerable.Range(0, 100).ToDictionary(static i => i, static i => (double)i);
        var sum = 0.0;
        var before = GC.GetAllocatedBytesForCurrentThread();
        var times = Timing.BestOfBoth(
            () =>
            {
                for (var i = 0; i < Rounds; i++)
                {
                    sum += ContentsFunction.GetValue((int)DesignContentsFunction.Data.FunctionType.damage_up, i, hero);
                }
            },
            () =>
            {
                for (var i = 0; i < Rounds; i++)
                {
                    // The mask keeps the key within 0 to 63, all of which the dictionary holds; i
                    // = 64 reads key 0 again.
                    sum += lookup[i & 63];
                }
            });
        // Small costs of the timing itself may pass, but a single 24-byte object per evaluation
        // would already make 2,400,000 bytes in one pass.
        return GC.GetAllocatedBytesForCurrentThread() - before < Rounds && !double.IsNaN(sum)
            ? times
            : throw new InvalidOperationException("An evaluation allocates.");
    }
}
