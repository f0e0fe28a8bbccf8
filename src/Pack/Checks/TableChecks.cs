/*
 * Builds each table's class from its rows and turns whatever fails, or would pass unnoticed, into
 * problems. Run clears the static TableManager, then Load takes one table after another through
 * reading, CalcData and registration; GlobalCalcData follows only when that is done for the last
 * table. TryLoad makes one reading pass, and Load repeats it until no row is rejected. Meanwhile
 * the reader's Watch callback gathers the columns that were read, which FindUnread then compares
 * with those the rows have.
 */
using System.Collections;
using System.Reflection;

namespace Brimoth.Pack;

/// <summary>
/// Loads every table as the game does, and rejects what the game would accept silently: columns that nobody reads,
/// absent real numbers, rows behind an earlier one of the same key.
/// </summary>
internal sealed class TableChecks(Tables tables, TextBook texts, Problems problems)
{
    private const int MaxTypos = 3;

    /// <summary>The tables stay loaded for the checks that follow.</summary>
    public void Run()
    {
        TableManager.ClearData();
        foreach (var (name, rows) in tables.Names.Select(n => (n, tables.Get(n)))
            .Append(("Language", [.. texts.Rows(builtIn: false)])).Append(("CommonLanguage", [.. texts.Rows(builtIn: true)])))
        {
            if (TableLoader.FindClass(name) is { } type)
            {
                Load(name, rows, type);
            }
            else
            {
                problems.Add(tables.FileOf(name), $"the game has no table of this name; it would be a class \"Design{name}\".");
            }
        }

        foreach (var table in TableManager.Instance.Tables.ToList())
        {
            // Without its prefix the class name is the name under which the rows are kept:
            // DesignItem gives Item.
            Try(table.GetType().Name["Design".Length..], table.GlobalCalcData);
        }
    }

    private void Load(string name, List<Row> rows, Type type)
    {
        var (readColumns, absentColumns) = (new HashSet<string>(), new HashSet<string>());
        // A copy, because TryLoad removes rejected rows from it while FindUnread needs the full
        // list. Each failed pass takes out one row, so three bad rows mean four passes.
        var sound = rows.ToList();
        TableBase? table;
        do
        {
            table = TryLoad(name, sound, type, (row, column, isAbsentReal) =>
            {
                readColumns.Add(column);
                // Later passes read the same cells again; the set outlives them, so a column is
                // reported only at its first absent cell.
                if (isAbsentReal && absentColumns.Add(column))
                {
                    tables.Report(name, sound[row - 1], column,
                        "is a real number and would read 1 where it is absent; write it, 0 included.");
                }
            });
        }
        while (table is null);

        // If no row survived, readColumns may lack columns that the class does know, and they
        // would be called unread.
        if (sound.Count > 0)
        {
            FindUnread(name, rows, readColumns);
        }

        Try(name, table.CalcData);
        FindHidden(name, table, sound);
        // Reached even when CalcData failed, since Try reports the exception and returns.
        TableManager.Instance.Register(table);
    }

    /// <summary>Null after a bad row, which is reported and removed: the next errors of the table are wanted too.</summary>
    private TableBase? TryLoad(string name, List<Row> rows, Type type, Action<int, string, bool> cellRead)
    {
        var table = (TableBase)Activator.CreateInstance(type)!;
        // Made anew on each pass, so that the reader's row numbers, which count from 1, fit the
        // shortened list.
        using var reader = new RowReader(name, new MemoryStream(Tables.Document(rows)));
        reader.Watch = (column, isAbsentReal) => cellRead(reader.Row, column, isAbsentReal);
        try
        {
            table.LoadXml(reader);
            return table;
        }
        catch (TableException e) when (e.Row > 0 && e.Row <= rows.Count)
        {
            // The report comes before the removal, after which the same index would mean the next
            // row.
            tables.Report(name, rows[e.Row - 1], e.Column, Problem(e));
            rows.RemoveAt(e.Row - 1);
            return null;
        }
    }

    private void FindUnread(string name, List<Row> rows, HashSet<string> readColumns)
    {
        foreach (var column in rows.SelectMany(row => row.Keys).Except(readColumns))
        {
            // Null if no column was read, and then there is no hint. "Levle" is 2 away from
            // "Level" and gets one; case does not count.
            var nearest = readColumns.MinBy(read => EditDistance(read, column));
            var hint = nearest is not null && EditDistance(nearest, column) <= MaxTypos ? $"; is it \"{nearest}\"?" : ".";
            tables.Report(name, rows.First(row => row.ContainsKey(column)), column, $"is read by nobody{hint}");
        }
    }

    /// <summary>Rows that no index holds, because an earlier one has their key.</summary>
    private void FindHidden(string name, TableBase table, List<Row> rows)
    {
        // Rows and data are matched by position alone, which needs lists of equal length.
        if (Field(table, "_data") is not IList data || data.Count != rows.Count)
        {
            return;
        }

        // _levelData nests one dictionary in another, so the inner values are flattened. With
        // neither field, held stays empty and nothing is reported.
        var index = Field(table, "_levelData") is IDictionary tracks
            ? tracks.Values.OfType<IDictionary>().SelectMany(t => t.Values.Cast<object>())
            : (Field(table, "_dicData") as IDictionary)?.Values.Cast<object>();
        var held = index?.ToHashSet(ReferenceEqualityComparer.Instance) ?? [];

        // Some tables keep something else than rows under their keys.
        var holdsRows = data.Count > 0 && held.FirstOrDefault()?.GetType() == data[0]!.GetType();
        for (var i = 0; holdsRows && i < data.Count; i++)
        {
            // With keys 5, 6, 6 and an index that kept the first 6, the third object is in data
            // but not in held.
            if (!held.Contains(data[i]!))
            {
                var cells = string.Join(' ', rows[i].Take(3).Select(c => $"{c.Key}=\"{c.Value}\""));
                tables.Report(name, rows[i], "", $"the row {cells} has the key of an earlier one.");
            }
        }
    }

    private static object? Field(TableBase table, string name) =>
        table.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance)?.GetValue(table);

    private void Try(string name, Action step)
    {
        try
        {
            step();
        }
        catch (TableException e)
        {
            var rows = tables.Get(name);
            if (e.Row > 0 && e.Row <= rows.Count)
            {
                tables.Report(name, rows[e.Row - 1], e.Column, Problem(e));
            }
            else
            {
                problems.Add(tables.FileOf(name), Problem(e));
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            problems.Add(tables.FileOf(name), $"the table does not hold together: {e.Message}");
        }
    }

    /// <summary>
    /// Cuts the message after its first quote, colon and space, 3 characters: 'Item "Cost": not a
    /// number' leaves 'not a number'.
    /// </summary>
    private static string Problem(TableException e) => e.Message[(e.Message.IndexOf("\": ", StringComparison.Ordinal) + 3)..];

    /// <summary>The Levenshtein distance, to suggest the column that was meant.</summary>
    private static int EditDistance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            // One array serves for two lines of the matrix, so the diagonal value is saved before
            // it is overwritten.
            var before = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var cost = before + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                before = row[j];
                // row[j] is still the value from above, row[j - 1] already the new one to the
                // left. For "ab" and "b" the cell is 1 after both letters, so the distance is 1.
                row[j] = Math.Min(cost, Math.Min(row[j], row[j - 1]) + 1);
            }
        }

        return row[b.Length];
    }
}
