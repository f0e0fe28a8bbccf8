namespace Brimoth;

/// <summary>Tracks whose rows also have an id of their own. A row with an id seen before stands on no track.</summary>
public abstract class IdTrackTable<TRow>(
    Func<RowReader, TRow?> read, Func<TRow, int> id, Func<TRow, int> track, Func<TRow, int> step, bool unique = false)
    : TrackTable<TRow>(read, track, step, unique) where TRow : TrackRow<TRow>
{
    public Dictionary<int, TRow> _dicData = [];

    /// <summary>A table that keeps the rows of duplicate ids on their tracks overrides this with all rows.</summary>
    protected override IEnumerable<TRow> Tracked => _dicData.Values;

    public TRow? GetData(int id) => _dicData.TryGetValue(id, out var row) ? row : null;

    public override void CalcData()
    {
        _dicData = IndexBy(id);
        base.CalcData();
    }
}
