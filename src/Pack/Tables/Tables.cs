/*
 * Loads the tables when constructed and keeps their rows for Get and Report; Document turns rows
 * into XML. Get is the centre: it takes the rows of TABLE.xml first, adds those of the recipe,
 * hands their texts to the TextBook and stores the list. A recipe that asks for another table
 * comes back into Get, so a table is loaded before the one that needs it goes on, and _running
 * stops a circle.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Brimoth.Pack;

/// <summary>
/// The data tables: TABLE.xml with rows written by hand, TABLE.js with a recipe for more, or both. Cells that the root
/// element carries stand for every row that lacks them. A cell "@Iron sword" becomes the number of that text.
/// </summary>
internal sealed class Tables
{
    private readonly Source _source;
    private readonly TextBook _texts;
    private readonly BuildCache _cache;
    private readonly Problems _problems;
    private readonly SortedDictionary<string, List<Row>> _tables = new(StringComparer.Ordinal);
    private readonly HashSet<string> _running = [];

    public Tables(Source source, TextBook texts, BuildCache cache, Problems problems)
    {
        _source = source;
        _texts = texts;
        _cache = cache;
        _problems = problems;
        foreach (var file in source.Under("tables").Where(f => IsTable(f) && f.Name != "common"))
        {
            Get(file.Name);
        }
    }

    public IEnumerable<string> Names => _tables.Keys;

    public List<Row> Get(string table)
    {
        if (_tables.TryGetValue(table, out var rows))
        {
            return rows;
        }

        rows = [];
        if (!_running.Add(table))
        {
            // If A reads B and B reads A, this passes up to the Get of B, which reports B's recipe
            // and keeps B's XML rows; A then carries on.
            throw new ArgumentException($"it needs the table {table}, which needs this one.");
        }

        if (_source.Find($"tables/{table}.xml") is { } document)
        {
            rows.AddRange(ReadXml(document));
        }

        if (_source.Find($"tables/{table}.js") is { } script)
        {
            try
            {
                rows.AddRange(Compute(script));
            }
            catch (Exception e) when (Recipe.IsFault(e))
            {
                _problems.Add(script, e, "the recipe fails: ");
            }
        }

        // Cached rows pass here too, so their texts are noted even when no recipe runs.
        foreach (var text in rows.SelectMany(row => row.Values).SelectMany(WrittenTexts))
        {
            _texts.Add(text);
        }

        _running.Remove(table);
        return _tables[table] = rows;
    }

    /// <summary>The file that a message about the table names.</summary>
    public string FileOf(string table) =>
        _source.Find($"tables/{table}.xml") is null && _source.Find($"tables/{table}.js") is not null
        ? $"content/tables/{table}.js"
        : $"content/tables/{table}.xml";

    public void Report(string table, Row row, string column, string problem)
    {
        var rows = Get(table);
        // IndexOf compares references, so the row must be the very one that Get returned. The
        // count includes the XML rows: after three of them, the first computed one is row 4.
        var place = row.Line > 0 ? ""
            : $"row {rows.IndexOf(row) + 1} ({string.Join(' ', row.Take(2).Select(c => $"{c.Key}={c.Value}"))}): ";
        _problems.Add(row.Line > 0 ? $"content/tables/{table}.xml" : $"content/tables/{table}.js", row.Line,
            column.Length > 0 ? $"{place}column \"{column}\" {problem}" : place + problem);
    }

    public static byte[] Document(IEnumerable<Row> rows)
    {
        var memory = new MemoryStream();
        using (var xml = XmlWriter.Create(memory,
            new XmlWriterSettings { Encoding = new UTF8Encoding(false), Indent = true, NewLineChars = "\n" }))
        {
            xml.WriteStartElement("Root");
            foreach (var row in rows)
            {
                xml.WriteStartElement(row.Element);
                foreach (var (column, value) in row)
                {
                    xml.WriteAttributeString(column, Resolve(value));
                }

                xml.WriteEndElement();
            }
        }

        return memory.ToArray();
    }

    private static bool IsTable(SourceFile file) => file.Extension is ".xml" or ".js";

    private static string Resolve(string value) =>
        value.StartsWith('@') ? string.Join(',', WrittenTexts(value).Select(TextBook.Number)) : value;

    /// <summary>A recipe may put several into one list.</summary>
    private static string[] WrittenTexts(string value) => value.StartsWith('@') ? value[1..].Split(",@") : [];

    /// <summary>
    /// Runs a recipe only when it has changed, or a table that it reads. Which ones it reads is kept step by step: it follows from the
    /// rows that it has read before. The last step keeps the computed rows, and names no table.
    /// </summary>
    private List<Row> Compute(SourceFile script)
    {
        var common = _source.Find("tables/common.js");
        var known = new List<byte[]> { common?.Bytes ?? [], script.Bytes };
        var read = new List<string>();
        List<Row>? rows = null;
        // If the recipe reads Item and then Enemy, step 0 yields "Item", step 1 "Enemy" and step 2
        // the rows. Each step's inputs include the rows of the tables named before it, so a change
        // in Enemy leaves the first two answers valid and only the third is computed anew.
        for (var step = 0; ; step++)
        {
            var next = _cache.Get($"{Recipe.Version} {script.Path}", known, () =>
            {
                // One run serves all steps that the cache cannot answer. Index step fits because
                // read keeps each table once, by first use, and a recipe reads in the same order
                // when its input is the same.
                rows ??= new Recipe(common, script, Read).Run();
                return [read.ElementAtOrDefault(step) is { } table ? new Entry(table, []) : new Entry("", Row.Write(rows))];
            })[0];
            if (next.Path.Length == 0)
            {
                return Row.Read(next.Bytes);
            }

            // Only cells are written, so an XML row that merely moves to another line does not
            // make the recipe run again.
            known.Add(Row.Write(Get(next.Path)));
        }

        List<Row> Read(string table)
        {
            if (!read.Contains(table))
            {
                read.Add(table);
            }

            return Get(table);
        }
    }

    private List<Row> ReadXml(SourceFile file)
    {
        var rows = new List<Row>();
        try
        {
            var root = XDocument.Load(new MemoryStream(file.Bytes), LoadOptions.SetLineInfo).Root!;
            foreach (var element in root.Elements())
            {
                var row = new Row(element.Name.LocalName, ((IXmlLineInfo)element).LineNumber);
                // The row's own cells come first and TryAdd keeps the first: with Level="1" on the
                // root, a row with Level="3" keeps 3.
                foreach (var cell in element.Attributes().Concat(root.Attributes()))
                {
                    row.TryAdd(cell.Name.LocalName, cell.Value);
                }

                rows.Add(row);
            }
        }
        catch (XmlException e)
        {
            _problems.Add(file, e);
        }

        return rows;
    }
}
