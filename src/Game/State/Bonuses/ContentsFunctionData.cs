namespace Brimoth;

/// <summary>One stat bonus: a row of the bonus table, its condition and its values.</summary>
public sealed class ContentsFunctionData
{
    public int _designId;

    /// <summary>Whom or what the bonus is for; its meaning is the row's.</summary>
    public int _condition;
    public double _value;

    /// <summary>Growth per level of a source that levels.</summary>
    public double _valuePlus;

    private DesignContentsFunction.Data? _row;

    public ContentsFunctionData() { }

    /// <summary>A new one of the same kind and condition, still without values.</summary>
    internal ContentsFunctionData(ContentsFunctionData like) =>
        (_designId, _condition, _row) = (like._designId, like._condition, like._row);

    /// <summary>Null when the table has no such row: the bonus then counts nowhere.</summary>
    public DesignContentsFunction.Data? GetDesign() => _row ??= TableManager.Get<DesignContentsFunction>()?.GetData(_designId);
}
