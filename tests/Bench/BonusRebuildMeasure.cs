using System.Runtime.InteropServices;

namespace Brimoth.Bench;

/// <summary>
/// All bonus lists of somebody who has everything, made and merged, against one walk that adds up as many bonuses by kind
/// and condition.
/// </summary>
public sealed class BonusRebuildMeasure : IMeasure
{
    public string Name => "bonus-rebuild";

    public double Allowed => 5;

    public (double Ours, double Yardstick) Run()
    {
        RichAccount.Make();
        var entries = Global.Instance.GetBonusLists().SelectMany(static list => list).ToList();
        var sums = new Dictionary<(int, int), double>();
        return Timing.BestOfBoth(
            static () =>
            {
                Global.Instance.GameDataFinishGlobalCalc();
                Global.Instance.GetContentsFunctionList();
            },
            () =>
            {
                sums.Clear();
                foreach (var entry in entries)
                {
                    CollectionsMarshal.GetValueRefOrAddDefault(sums, (entry._designId, entry._condition), out _) += entry._value;
                }
            });
    }
}
