using System.Text.Json;

namespace Brimoth.Pack;

/// <summary>A row of a table on its way into the document: cells by column, in the order in which they were set.</summary>
internal sealed class Row(string element, int line = 0) : OrderedDictionary<string, string>
{
    public string Element { get; } = element;

    /// <summary>In the file it comes from; 0 for a computed row.</summary>
    public int Line { get; } = line;

    /// <summary>Computed rows as the cache keeps them.</summary>
    public static byte[] Write(List<Row> rows) => JsonSerializer.SerializeToUtf8Bytes(rows);

    /// <inheritdoc cref="Write"/>
    public static List<Row> Read(byte[] bytes)
    {
        using var rows = JsonDocument.Parse(bytes);
        return [.. rows.RootElement.EnumerateArray().Select(Read)];
    }

    private static Row Read(JsonElement cells)
    {
        var row = new Row(nameof(Row));
        foreach (var cell in cells.EnumerateObject())
        {
            row[cell.Name] = cell.Value.GetString()!;
        }

        return row;
    }
}
