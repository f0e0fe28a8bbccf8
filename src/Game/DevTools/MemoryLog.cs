/*
 * Logs memory figures once at the start, after which WriteLine schedules its own next run. Both
 * readings and the collection counts keep the values of the previous line, from which the changes
 * are worked out, so they must be updated exactly once per line.
 */
namespace Brimoth;

/// <summary>For developers: writes the size of the heap and the number of collections into the log every 20 seconds.</summary>
public sealed class MemoryLog : Component
{
    private const float IntervalSeconds = 20;
    private const long Megabyte = 1024 * 1024;

    private readonly DateTime _firstGCTime = Util.GetCurrentTime();
    /// <summary>
    /// Counts of generations 0, 1 and 2 at the previous line. They start at zero, so the first
    /// increases equal the totals.
    /// </summary>
    private readonly int[] _collections = new int[3];
    private readonly Reading _used = new();
    private readonly Reading _heap = new();

    private void WriteLine()
    {
        // Integer division drops the part below a whole megabyte, so small changes can show as 0.
        _used.Take(GC.GetTotalMemory(forceFullCollection: false) / Megabyte);
        _heap.Take(GC.GetGCMemoryInfo().TotalCommittedBytes / Megabyte);
        var counts = Enumerable.Range(0, _collections.Length).Select(GC.CollectionCount).ToArray();
        var increases = counts.Zip(_collections, (count, before) => count - before);
        Log.Warning($"{Util.gettimestamp()} {(Util.GetCurrentTime() - _firstGCTime).TotalMinutes:0.000} GC - {_used}, {_heap}, "
            + $"{_used.Change},{_heap.Change} - {string.Join(',', counts)}, {string.Join(',', increases)}");
        // Has to follow the log call: the increases are a lazy query that reads this array only
        // when they are joined into the text.
        counts.CopyTo(_collections, 0);
        Invoke(WriteLine, IntervalSeconds);
    }

    protected override void OnStart() => WriteLine();

    /// <summary>A size in megabytes, with the lowest and the highest seen.</summary>
    private sealed class Reading
    {
        /// <summary>
        /// Starts at the largest value so that the first size taken becomes the lowest.
        /// </summary>
        private long _lowest = long.MaxValue;
        private long _last;
        private long _highest;

        /// <summary>
        /// The first change is the whole size, as the last one starts at 0. Sizes 120, 135 and 128
        /// give changes of 120, 15 and -7, and the text 120/128/135MB.
        /// </summary>
        public long Change { get; private set; }

        public void Take(long size)
        {
            Change = size - _last;
            _last = size;
            _lowest = Math.Min(_lowest, size);
            _highest = Math.Max(_highest, size);
        }

        public override string ToString() => $"{_lowest}/{_last}/{_highest}MB";
    }
}
