/*
 * Holds, for each row, a span of rankings and four slots, and keeps the row of the highest id at
 * hand once CalcData has run.
 */
namespace Brimoth;

/// <summary>Whom the ranks of the world boss meet.</summary>
public sealed class DesignWorldBossMatching()
    : KeyTable<int, DesignWorldBossMatching.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The row of the highest id.</summary>
    public Data? _lastData;

    public override void CalcData()
    {
        base.CalcData();
        // Ids of 0 or below don't count; if no others exist, MaxBy gives null.
        _lastData = Indexed.Where(row => row.id > 0).MaxBy(row => row.id);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int minRanking = r.Int("minRanking");
        public readonly int maxRanking = r.Int("maxRanking");
        public readonly List<int> slot = [r.Int("slot1"), r.Int("slot2"), r.Int("slot3"), r.Int("slot4")];
    }
}
