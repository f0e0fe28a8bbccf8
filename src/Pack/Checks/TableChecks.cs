using System.Collections;
using System.Reflection;

namespace Brimoth.Pack;

/// <summary>
/// Loads every table as the game does, and rejects what the game would accept silently: columns that nobody reads,
/// absent real numbers, rows behind an earlier one of the same key.
/// </summary>
internal sealed class TableChecks(Tables tables, TextBook texts, Problems problems)
{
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
            Try(table.GetType().Name["Design".Length..], table.GlobalCalcData);
        }
    }

    private void Load(string name, List<Row> rows, Type type)
    {
        var known = new HashSet<string>();
        var absent = new HashSet<string>();
        var remaining = rows.ToList();
        TableBase table;
        while (true)
        {
            table = (TableBase)Activator.CreateInstance(type)!;
            using var reader = new RowReader(name, new MemoryStream(Tables.Document(remaining)));
            reader.Watch = (column, isAbsentReal) =>
            {
                known.Add(column);
                if (isAbsentReal && absent.Add(column))
                {
                    Report(name, remaining[reader.Row - 1], column,
                        "is a real number and would read 1 where it is absent; write it, 0 included.");
                }
            };
            try
            {
                table.LoadXml(reader);
                break;
            }
            catch (TableException e) when (e.Row > 0 && e.Row <= remaining.Count)
            {
                // The next errors of the table are wanted too.
                Report(name, remaining[e.Row - 1], e.Column, Problem(e));
                remaining.RemoveAt(e.Row - 1);
            }
        }

        foreach (var column in rows.SelectMany(r => r.Keys).Distinct()
            .Where(c => rows.Count > 0 && remaining.Count > 0 && !known.Contains(c)))
        {
            Report(name, rows.First(r => r.ContainsKey(column)), column, "is read by nobody"
                + (known.MinBy(k => EditDistance(k, column)) is { } near && EditDistance(near, column) < 4
                    ? $"; is it \"{near}\"?"
                    : "."));
        }

        Try(name, table.CalcData);
        FindHidden(name, table, remaining);
        TableManager.Instance.Register(table);
    }

    /// <summary>Rows that no index holds, because an earlier one has their key.</summary>
    private void FindHidden(string name, TableBase table, List<Row> rows)
    {
        if (Field(table, "_data") is not IList data || data.Count != rows.Count)
        {
            return;
        }

        var index = Field(table, "_levelData") is IDictionary tracks
            ? tracks.Values.OfType<IDictionary>().SelectMany(t => t.Values.Cast<object>())
            : (Field(table, "_dicData") as IDictionary)?.Values.Cast<object>();
        var held = index?.ToHashSet(ReferenceEqualityComparer.Instance) ?? [];

        // Some tables keep something else than rows under their keys.
        var holdsRows = data.Count > 0 && held.FirstOrDefault()?.GetType() == data[0]!.GetType();
        for (var i = 0; holdsRows && i < data.Count; i++)
        {
            if (!held.Contains(data[i]!))
            {
                var cells = string.Join(' ', rows[i].Take(3).Select(c => $"{c.Key}=\"{c.Value}\""));
                Report(name, rows[i], "", $"the row {cells} has the key of an earlier one.");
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
                Report(name, rows[e.Row - 1], e.Column, Problem(e));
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

    private void Report(string name, Row row, string column, string problem) => tables.Report(name, row, column, problem);

    private static string Problem(TableException e) => e.Message[(e.Message.IndexOf("\": ", StringComparison.Ordinal) + 3)..];

    /// <summary>The Levenshtein distance, to suggest the column that was meant.</summary>
    private static int EditDistance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var before = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var cost = before + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                before = row[j];
                row[j] = Math.Min(cost, Math.Min(row[j], row[j - 1]) + 1);
            }
        }

        return row[b.Length];
    }
}
