namespace Brimoth;

/// <summary>A malformed cell. It stops the load; the message names table, row and column.</summary>
public sealed class TableException(string table, int row, string column, string problem, Exception? cause = null)
    : Exception($"Table {table}, row {row}, column \"{column}\": {problem}", cause)
{
    public string Table { get; } = table;

    /// <summary>Counted from 1.</summary>
    public int Row { get; } = row;

    public string Column { get; } = column;
}
