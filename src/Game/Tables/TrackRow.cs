namespace Brimoth;

/// <summary>A level, grade or step with its price; it knows its neighbours on the same track.</summary>
public abstract class TrackRow<TRow>(OrderedDictionary<int, long>? cost = null) where TRow : TrackRow<TRow>
{
    /// <summary>Item id to amount, in the order in which screens show them.</summary>
    public readonly OrderedDictionary<int, long> _needItem = cost ?? [];

    /// <summary>The bonuses of this step and all before it, where these add up.</summary>
    internal List<ContentsFunctionData> CumulativeBonuses { get; set; } = [];

    private Dictionary<int, TRow>? _track;
    private int _step;

    /// <summary>The row one step on; null after the last.</summary>
    public TRow? Next() => AtOffset(1);

    /// <summary>The row one step back; null before the first.</summary>
    public TRow? Before() => AtOffset(-1);

    protected TRow? AtOffset(int offset) => _track?.GetValueOrDefault(_step + offset);

    internal void PlaceOn(Dictionary<int, TRow> track, int step) => (_track, _step) = (track, step);
}
