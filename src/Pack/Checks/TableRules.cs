/*
 * Applies each line of the rules file to the tables it selects, and does nothing if there is no
 * such file. Apply reads the line: "steps" looks at a table as a whole, while the other rules come
 * from FindRowRule as a delegate that is called for each row. Faults in the data go to the row
 * through tables.Report, and a fault in the rule itself goes back to Run, which reports it at its
 * line. The sets in _keys last as long as the object, so Run may be called only once: a second
 * time, Together would take each row for a repetition.
 */
using System.Globalization;

namespace Brimoth.Pack;

/// <summary>
/// The rules of tables/rules.txt, one a line: what columns refer to, and what must hold between them. The file explains
/// its words. A column may stand for every table that has it.
/// </summary>
internal sealed class TableRules(Source source, Tables tables, TextBook texts, Assets assets, Problems problems)
{
    /// <summary>
    /// Serves two purposes. Under a target such as "Item.Id" lie the values of that column, for
    /// Keys; under a table and its columns, joined by spaces, lie the combinations that Together
    /// has seen.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _keys = [];

    public void Run()
    {
        if (source.Find("tables/rules.txt") is not { } file)
        {
            return;
        }

        foreach (var (line, words) in file.Lines)
        {
            // Drops everything from the first word that starts with "#": "refers Item Kind Type.Id
            // # why" is applied as four words.
            if (Apply([.. words.TakeWhile(word => !word.StartsWith('#'))]) is { } problem)
            {
                problems.Add(file, line, problem);
            }
        }
    }

    /// <summary>Checks the tables by one line of the file. Returns what is wrong with the line itself, or null.</summary>
    private string? Apply(string[] words)
    {
        // The shortest form is rule, tables, column. The two rules with a target need a fourth
        // word, and its dot is what Keys later splits at.
        if (words.Length < 3 || (words[0] is "refers" or "avoids" && (words.Length < 4 || !words[^1].Contains('.'))))
        {
            return "a rule needs a table and columns, \"refers\" and \"avoids\" also a target.";
        }

        // "Item,Hero" selects these two tables, "*" all, and "*-Item,Hero" all but these two: with
        // a leading "*" the comparison below turns the list into exceptions.
        var named = words[1].Split('*', '-', ',');
        var chosen = tables.Names.Where(t => named.Contains(t) != words[1].StartsWith('*')).ToList();
        if (words[0] == "steps")
        {
            // Steps compares rows with each other, so it gets the table instead of a row. The
            // fourth word, the column to group by, may be absent.
            chosen.ForEach(table => Steps(table, words[2], words.ElementAtOrDefault(3)));
            return null;
        }

        if (FindRowRule(words[0]) is not { } rule)
        {
            return $"there is no rule \"{words[0]}\".";
        }

        chosen.ForEach(table => tables.Get(table).ForEach(row => rule(table, row, words[2..])));
        return null;
    }

    /// <summary>
    /// Gives the rules one signature, though some need more than columns: the wrappers split off
    /// the target or add the format. Null makes Apply report the unknown word.
    /// </summary>
    private Action<string, Row, string[]>? FindRowRule(string name) => name switch
    {
        "refers" => (table, row, columns) => Keys(table, row, columns[..^1], columns[^1], isWanted: true),
        "avoids" => (table, row, columns) => Keys(table, row, columns[..^1], columns[^1], isWanted: false),
        "text" => Texts,
        "equal" => Equal,
        "together" => Together,
        "picture" => (table, row, columns) => Asset<Engine.Atlas>(table, row, columns[0], columns[1], columns[2]),
        "texture" => (table, row, columns) => Asset<Engine.Texture>(table, row, columns[0], columns[1]),
        "template" => (table, row, columns) => Asset<Engine.Template>(table, row, columns[0], columns[1]),
        "figure" => (table, row, columns) => Asset<Engine.RigFile>(table, row, columns[0], columns[1]),
        "sound" => Sound,
        "date" => (table, row, columns) => DateFormat(table, row, columns, "yyyy-MM-dd HH:mm"),
        "hour" => (table, row, columns) => DateFormat(table, row, columns, "HH:mm"),
        _ => null,
    };

    /// <summary>
    /// An absent column is treated like an empty cell.
    /// </summary>
    private static string[] Values(Row row, string column) => UtilXml.Split(row.GetValueOrDefault(column, ""));

    /// <summary>Every number of the columns is the key of a row there, or none is; 0 and below mean none.</summary>
    private void Keys(string table, Row row, string[] columns, string target, bool isWanted)
    {
        var dot = target.IndexOf('.', StringComparison.Ordinal);
        if (!tables.Names.Contains(target[..dot]))
        {
            return;
        }

        if (!_keys.TryGetValue(target, out var keys))
        {
            // Collected once for each target, as Keys runs for each row. The values stay text, so
            // "07" does not match a key "7".
            _keys[target] = keys = [.. tables.Get(target[..dot]).Select(r => r.GetValueOrDefault(target[(dot + 1)..], ""))];
        }

        foreach (var column in columns)
        {
            // An entry is at fault when its presence differs from what is wanted: for "refers" a 7
            // that is not among the keys, for "avoids" a 7 that is. Entries that are no numbers
            // are looked up too.
            foreach (var id in Values(row, column).Where(p => !(long.TryParse(p, out var n) && n <= 0) && keys.Contains(p) != isWanted))
            {
                var fault = isWanted ? "which is no" : "but must not name any";
                tables.Report(table, row, column, $"names {id}, {fault} {target[(dot + 1)..]} of the table {target[..dot]}.");
            }
        }
    }

    private void Texts(string table, Row row, string[] columns)
    {
        foreach (var column in columns)
        {
            // A cell with words written out has its text by itself.
            foreach (var number in row.GetValueOrDefault(column, "").StartsWith('@') ? [] : Values(row, column))
            {
                // Only "0" stands for no text here. Anything else must be a whole number that
                // texts has, so "12x" is reported as well.
                if (number != "0" && !(int.TryParse(number, out var n) && texts.Has(n)))
                {
                    tables.Report(table, row, column,
                        $"needs the number of a text or words after \"@\"; there is no text {number}.");
                }
            }
        }
    }

    /// <summary>The game silently reads a date in another format as "no limit".</summary>
    private void DateFormat(string table, Row row, string[] columns, string format)
    {
        foreach (var column in columns)
        {
            // The format must fit exactly: for "HH:mm", "09:30" passes and "9:30" does not. The
            // invariant culture keeps the machine's own separators out of it.
            foreach (var text in Values(row, column).Where(t =>
                !DateTime.TryParseExact(t, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out _)))
            {
                tables.Report(table, row, column, $"is \"{text}\" and must have the form {format}.");
            }
        }
    }

    private void Equal(string table, Row row, string[] columns)
    {
        // The first column may also stand alone.
        if (!columns.Skip(1).Any(row.ContainsKey))
        {
            return;
        }

        // Once one companion is present, all columns are counted, absent ones included. Counts of
        // 3, 3 and 2 give two distinct values and thus a report.
        var lengths = columns.Select(c => Values(row, c).Length).ToArray();
        if (lengths.Distinct().Count() > 1)
        {
            var each = string.Join(", ", columns.Zip(lengths, (c, l) => $"{c} has {l}"));
            tables.Report(table, row, columns[0], $"and its companions need equally many entries: {each}.");
        }
    }

    /// <summary>No two rows share all these cells.</summary>
    private void Together(string table, Row row, string[] columns)
    {
        // An absent cell counts as 0, so a row without the column clashes with one that has 0
        // written there.
        var key = string.Join(' ', columns.Select(c => row.GetValueOrDefault(c, "0")));
        var rule = $"{table} {string.Join(' ', columns)}";
        if (!_keys.TryGetValue(rule, out var seen))
        {
            _keys[rule] = seen = [];
        }

        // Add fails from the second occurrence on, so the report names the later row and not the
        // first.
        if (!seen.Add(key))
        {
            tables.Report(table, row, string.Join(", ", columns), $"stands twice as {key}.");
        }
    }

    /// <summary>Numbers run from 1 without a gap, in each group by itself.</summary>
    private void Steps(string table, string column, string? group)
    {
        // Without a group column all rows form one track; rows that lack the group's cell share
        // the track "0".
        foreach (var track in tables.Get(table).GroupBy(r => group is null ? "" : r.GetValueOrDefault(group, "0")))
        {
            var next = 1;
            // Sorted as numbers, so that 10 follows 9. Absent or unreadable numbers count as 0,
            // come first and fail the comparison with 1.
            foreach (var row in track.OrderBy(r => int.TryParse(r.GetValueOrDefault(column), out var n) ? n : 0))
            {
                // For 1, 2, 4 the third row meets next = 3, and 3 is reported missing. The same
                // happens for 1, 2, 2.
                if (row.GetValueOrDefault(column) != next.ToString())
                {
                    tables.Report(table, row, column,
                        $"must run from 1 without a gap{(group is null ? "" : $" for {group} {track.Key}")}; {next} is missing.");
                    // After a gap the later rows would differ too, so one report for the track is
                    // enough.
                    break;
                }

                next++;
            }
        }
    }

    private void Sound(string table, Row row, string[] columns)
    {
        var (folder, name) = (row.GetValueOrDefault(columns[0], ""), row.GetValueOrDefault(columns[1], ""));
        // An empty name means that the row has no sound. Folder and name are single values here,
        // not lists.
        if (name.Length > 0 && !assets.HasSound(folder, name))
        {
            tables.Report(table, row, columns[1], $"names \"{folder}{name}\", and there is no such sound.");
        }
    }

    private void Asset<T>(string table, Row row, string folder, string name, string? image = null) where T : class
    {
        // A word ending in "/" is the folder itself; any other is the column that holds the
        // folders.
        var folders = folder.EndsWith('/') ? [folder] : Values(row, folder);
        var (names, images) = (Values(row, name), image is null ? null : Values(row, image));
        // The images set the number of rounds if there are any, otherwise the names do. A shorter
        // list repeats its last entry: one atlas and three images check all three in that atlas.
        for (var i = 0; i < (images ?? names).Length; i++)
        {
            // For an empty list the index becomes -1, for which ElementAtOrDefault gives null,
            // hence the empty text.
            var place = folders.ElementAtOrDefault(Math.Min(i, folders.Length - 1)) ?? "";
            var wanted = names.ElementAtOrDefault(Math.Min(i, names.Length - 1)) ?? "";
            if (assets.Find<T>(place, wanted) is not { } found)
            {
                tables.Report(table, row, name,
                    $"names \"{place}{wanted}\", and there is no such {typeof(T).Name.ToLowerInvariant()}.");
            }
            else if (found is Engine.Atlas atlas && atlas.Find(images![i]) is null)
            {
                // Only "picture" asks for an atlas, and it passes an image column, so neither
                // image nor images is null here.
                tables.Report(table, row, image!,
                    $"names the picture \"{images[i]}\", which the atlas {place}{wanted} does not have.");
            }
        }
    }
}
