using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Jint.Runtime;

namespace Brimoth.Pack;

/// <summary>
/// The data tables: TABLE.xml with rows written by hand, TABLE.js with a recipe for more, or both. Cells that the root
/// element carries stand for every row that lacks them. A cell "@Iron sword" becomes the number of that text.
/// </summary>
internal sealed class Tables
{
    private readonly Source _source;
    private readonly TextBook _texts;
    private readonly Problems _problems;
    private readonly SortedDictionary<string, List<Row>> _tables = new(StringComparer.Ordinal);
    private readonly HashSet<string> _running = [];

    public Tables(Source source, TextBook texts, Problems problems)
    {
        (_source, _texts, _problems) = (source, texts, problems);
        foreach (var file in source.Under("tables").Where(f => f.Extension is ".xml" or ".js" && f.Name != "common"))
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
            _problems.Add($"content/tables/{table}.js", "the recipe needs a table that needs this one.");
            return rows;
        }

        if (_source.Find($"tables/{table}.xml") is { } document)
        {
            rows.AddRange(ReadXml(document));
        }

        if (_source.Find($"tables/{table}.js") is { } script)
        {
            try
            {
                rows.AddRange(new Recipe(_source.Find("tables/common.js"), script, Get, _texts).Run());
            }
            catch (Exception e) when (e is JavaScriptException or Acornima.ParseErrorException or ArgumentException
                or TimeoutException)
            {
                _problems.Add($"content/{script.Path}", (e as JavaScriptException)?.Location.Start.Line ?? 0,
                    $"the recipe fails: {e.Message}");
            }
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

    /// <summary>The number in place of a written text; a recipe may put several into one list.</summary>
    private static string Resolve(string value) => !value.StartsWith('@') ? value
        : string.Join(',', value[1..].Split(",@").Select(t => TextBook.Number(t).ToString(CultureInfo.InvariantCulture)));

    private List<Row> ReadXml(SourceFile file)
    {
        var rows = new List<Row>();
        try
        {
            var root = XDocument.Load(new MemoryStream(file.Bytes), LoadOptions.SetLineInfo).Root!;
            foreach (var element in root.Elements())
            {
                var row = new Row(element.Name.LocalName, ((IXmlLineInfo)element).LineNumber);
                foreach (var cell in element.Attributes().Concat(root.Attributes()))
                {
                    if (row.TryAdd(cell.Name.LocalName, cell.Value) && cell.Value.StartsWith('@'))
                    {
                        _texts.Add(cell.Value[1..]);
                    }
                }

                rows.Add(row);
            }
        }
        catch (XmlException e)
        {
            _problems.Add($"content/{file.Path}", e.LineNumber, e.Message);
        }

        return rows;
    }
}
