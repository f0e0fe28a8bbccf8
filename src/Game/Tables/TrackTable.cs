namespace Brimoth;

/// <summary>Tracks of steps: a row is found by the track's number and its own place on it. The first row of a place wins.</summary>
public abstract class TrackTable<TRow>(
    Func<RowReader, TRow?> read, Func<TRow, int> track, Func<TRow, int> step, bool unique = false)
    : Table<TRow> where TRow : TrackRow<TRow>
{
    public readonly Dictionary<int, Dictionary<int, TRow>> _levelData = [];

    /// <summary>Every item that some step costs, in order of first appearance; screens show the player's stock of them.</summary>
    public List<int> _needTypeList = [];

    /// <summary>The rows that stand on a track.</summary>
    protected virtual IEnumerable<TRow> Tracked => _data;

    public TRow? GetData(int track, int step) =>
        _levelData.TryGetValue(track, out var steps) && steps.TryGetValue(step, out var row) ? row : null;

    /// <summary>All steps of a track by their place; null for a track without rows.</summary>
    public Dictionary<int, TRow>? GetTrack(int track) => _levelData.TryGetValue(track, out var steps) ? steps : null;

    public int Count(int track) => GetTrack(track)?.Count ?? 0;

    public override void CalcData()
    {
        _levelData.Clear();
        foreach (var row in Tracked)
        {
            var (number, place) = (track(row), step(row));
            if (!_levelData.TryGetValue(number, out var steps))
            {
                _levelData[number] = steps = [];
            }

            if (!steps.TryAdd(place, row) && unique)
            {
                throw new TableException(GetType().Name, _data.IndexOf(row) + 1, "", $"track {number} has step {place} twice.");
            }

            row.PlaceOn(steps, place);
        }

        _needTypeList = [.. Tracked.SelectMany(row => row._needItem.Keys).Distinct()];
    }

    /// <summary>The bonuses of all steps up to that one, for tables that add them up.</summary>
    public List<ContentsFunctionData>? GetCumulativeBonuses(int track, int step)
    {
        for (; step >= 0; step--)
        {
            if (GetData(track, step) is { } row)
            {
                return row.CumulativeBonuses;
            }
        }

        return null;
    }

    protected void AccumulateBonuses(Func<TRow, IEnumerable<ContentsFunctionData>> bonuses)
    {
        foreach (var steps in _levelData.Values)
        {
            var sum = new List<ContentsFunctionData>();
            foreach (var (_, row) in steps.OrderBy(static step => step.Key))
            {
                sum.AddRange(bonuses(row));
                row.CumulativeBonuses = [.. sum];
            }
        }
    }

    /// <summary>The step in progress, counted from 1: the first that needs more than there is, else the last.</summary>
    protected TRow? FindStepInProgress(int track, Func<TRow, long> need, long exp)
    {
        var row = GetData(track, 1);
        while (row?.Next() is { } next && need(row) <= exp)
        {
            row = next;
        }

        return row;
    }

    protected sealed override TRow? Read(RowReader row) => read(row);
}
