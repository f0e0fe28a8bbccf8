namespace Brimoth;

/// <summary>The characters of a cell; none, and absent, when the row doesn't have that column.</summary>
public readonly ref struct Cell(ReadOnlySpan<char> text)
{
    private readonly bool _isThere = true;

    public ReadOnlySpan<char> Text { get; } = text;

    public bool IsAbsent => !_isThere;
}
