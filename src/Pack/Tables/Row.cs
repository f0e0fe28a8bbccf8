namespace Brimoth.Pack;

/// <summary>A row of a table on its way into the document: cells by column, in the order in which they were set.</summary>
internal sealed class Row(string element, int line = 0) : OrderedDictionary<string, string>
{
    public string Element { get; } = element;

    /// <summary>In the file it comes from; 0 for a computed row.</summary>
    public int Line { get; } = line;
}
