using System.Globalization;
using System.Xml;

namespace Brimoth;

/// <summary>A cell that breaks its form. It stops the load; the message names table, row and column.</summary>
public sealed class TableException(string table, int row, string column, string problem, Exception? cause = null)
    : Exception($"Table {table}, row {row}, column \"{column}\": {problem}", cause)
{
    public string Table { get; } = table;

    /// <summary>Counted from 1.</summary>
    public int Row { get; } = row;

    public string Column { get; } = column;
}

/// <summary>
/// Walks the rows of one table document (element Root, one element a row, one attribute a cell) and gives the cells of
/// the current row by column name. A row class states its columns as field initialisers:
/// <code>public sealed class Data(RowReader r) { public readonly int _id = r.Int("id"); }</code>
/// An absent integer reads 0, an absent real number 1, an absent text or list is empty.
/// </summary>
public sealed class RowReader : IDisposable
{
    private const NumberStyles Integer =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign;

    private const NumberStyles Real = Integer | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent;

    private readonly XmlReader _xml;
    private readonly List<(string Name, string Value)> _cells = [];
    private int _next;

    public RowReader(string table, Stream document)
    {
        Table = table;
        _xml = XmlReader.Create(document, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreWhitespace = true });
        if (_xml.MoveToContent() != XmlNodeType.Element || _xml.Name != "Root")
        {
            throw new TableException(table, 0, "", "the document element is not \"Root\".");
        }

        _xml.Read();
    }

    public RowReader(string table, string document)
        : this(table, new MemoryStream(System.Text.Encoding.UTF8.GetBytes(document)))
    {
    }

    public string Table { get; }

    /// <summary>The current row, counted from 1.</summary>
    public int Row { get; private set; }

    public void Dispose() => _xml.Dispose();

    /// <summary>Goes on to the next row; false behind the last.</summary>
    public bool Read()
    {
        while (!_xml.EOF && _xml.NodeType is XmlNodeType.Whitespace or XmlNodeType.XmlDeclaration)
        {
            _xml.Read();
        }

        if (_xml.EOF || _xml.NodeType == XmlNodeType.EndElement)
        {
            return false;
        }

        Row++;
        if (_xml.NodeType != XmlNodeType.Element)
        {
            throw Error("", $"only row elements may stand under Root, not {_xml.NodeType}.");
        }

        _cells.Clear();
        _next = 0;
        while (_xml.MoveToNextAttribute())
        {
            _cells.Add((_xml.Name, _xml.Value));
        }

        _xml.MoveToElement();
        _xml.Skip();
        return true;
    }

    public TableException Error(string column, string problem, Exception? cause = null) =>
        new(Table, Row, column, problem, cause);

    // ---- Single cells

    public bool Has(string column) => Find(column) is not null;

    public string Text(string column) => Find(column) ?? "";

    public int Int(string column, int absent = 0) =>
        Find(column) is not { } text ? absent
        : int.TryParse(text, Integer, CultureInfo.InvariantCulture, out var value) ? value
        : throw Error(column, $"\"{text}\" is no whole number.");

    public long Long(string column) =>
        Find(column) is not { } text ? 0
        : long.TryParse(text, Integer, CultureInfo.InvariantCulture, out var value) ? value
        : throw Error(column, $"\"{text}\" is no whole number.");

    /// <summary>True for 1 only.</summary>
    public bool Flag(string column) => Int(column) == 1;

    public T Enum<T>(string column, int absent = 0) where T : struct, Enum =>
        (T)System.Enum.ToObject(typeof(T), Int(column, absent));

    /// <summary>1 when absent.</summary>
    public float Float(string column) => (float)Double(column);

    /// <summary>1 when absent.</summary>
    public double Double(string column) => Find(column) is { } text ? Double(column, text) : 1;

    /// <summary>"r,g,b" with 0 to 255 each; white when absent or empty.</summary>
    public Color Color(string column)
    {
        var pieces = Pieces(column);
        if (Text(column).Length == 0)
        {
            return Engine.Color.White;
        }

        return pieces.Length >= 3
            ? new Color(Int(column, pieces[0]) / 255f, Int(column, pieces[1]) / 255f, Int(column, pieces[2]) / 255f)
            : throw Error(column, "a colour needs three numbers.");
    }

    /// <summary>"yyyy-MM-dd HH:mm"; anything else gives the default.</summary>
    public DateTime Date(string column, DateTime absent) => UtilXml.GetAttrVal_DateTime(Text(column), absent);

    /// <summary>"HH:mm"; anything else gives the default.</summary>
    public DateHour Hour(string column, DateHour absent) => UtilXml.GetAttrVal_DateHour(Text(column), absent);

    // ---- Lists: split at ",", empty pieces dropped, pieces not trimmed

    public List<string> Texts(string column) => [.. Pieces(column)];

    /// <summary>Halves go to the even neighbour: "2.5" reads 2.</summary>
    public List<int> Ints(string column) => Numbers(column, d => decimal.ToInt32(decimal.Round(d)));

    public List<long> Longs(string column) => Numbers(column, d => decimal.ToInt64(decimal.Round(d)));

    public List<float> Floats(string column) => Numbers(column, d => (float)d);

    public List<double> Doubles(string column) => Numbers(column, d => (double)d);

    public List<decimal> Decimals(string column) => Numbers(column, d => d);

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateTime> Dates(string column, DateTime absent) =>
        Has(column) ? [.. Pieces(column).Select(p => UtilXml.GetAttrVal_DateTime(p, absent))] : [absent];

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateHour> Hours(string column, DateHour absent) =>
        Has(column) ? [.. Pieces(column).Select(p => UtilXml.GetAttrVal_DateHour(p, absent))] : [absent];

    // ---- Groups of columns

    public SpriteData Sprite(string folder, string atlas, string image) =>
        new() { _folder = Text(folder), _atlas = Text(atlas), _image = Text(image) };

    public PrefabData Prefab(string folder, string prefab) => new() { _folder = Text(folder), _prefab = Text(prefab) };

    public TextureData Texture(string folder, string texture) => new() { _folder = Text(folder), _texture = Text(texture) };

    public ResourceData Resource(string folder, string data, string scale, string uiScale) =>
        new() { _folder = Text(folder), _data = Text(data), _scale = Float(scale), _uiScale = Float(uiScale) };

    /// <summary>One reference for each image; one folder or atlas serves all, else they go by position.</summary>
    public List<SpriteData> Sprites(string folder, string atlas, string image)
    {
        var (folders, atlases, images) = (Pieces(folder), Pieces(atlas), Pieces(image));
        return [.. images.Select((name, i) => new SpriteData
        {
            _folder = Shared(folder, folders, i), _atlas = Shared(atlas, atlases, i), _image = name,
        })];
    }

    /// <inheritdoc cref="Sprites"/>
    public List<PrefabData> Prefabs(string folder, string prefab)
    {
        var folders = Pieces(folder);
        return [.. Pieces(prefab).Select((name, i) => new PrefabData { _folder = Shared(folder, folders, i), _prefab = name })];
    }

    /// <inheritdoc cref="Sprites"/>
    public List<TextureData> Textures(string folder, string texture)
    {
        var folders = Pieces(folder);
        return [.. Pieces(texture).Select((name, i) => new TextureData { _folder = Shared(folder, folders, i), _texture = name })];
    }

    /// <summary>
    /// One stat bonus for each piece of the type column. The other columns named must be present and at least as long;
    /// without value column the values are 0.
    /// </summary>
    public List<ContentsFunctionData> Bonuses(string type, string condition, string? value = null, string? valuePlus = null)
    {
        var types = Pieces(type);
        if (types.Length == 0)
        {
            return [];
        }

        var conditions = LongEnough(condition, types.Length);
        var values = value is null ? null : LongEnough(value, types.Length);
        var pluses = valuePlus is null ? null : LongEnough(valuePlus, types.Length);
        var result = new List<ContentsFunctionData>(types.Length);
        for (var i = 0; i < types.Length; i++)
        {
            result.Add(new ContentsFunctionData
            {
                _designId = Int(type, types[i]),
                _condition = Int(condition, conditions[i]),
                _value = values is null ? 0 : Double(value!, values[i]),
                _valuePlus = pluses is null ? 0 : Double(valuePlus!, pluses[i]),
            });
        }

        return result;
    }

    /// <summary>As <see cref="Bonuses"/>, but lists that are absent or of unequal length silently give nothing.</summary>
    public List<ContentsFunctionData> BonusesIfEqual(string type, string condition, string value) =>
        Has(type) && Pieces(type).Length == Pieces(condition).Length && Pieces(type).Length == Pieces(value).Length
            ? Bonuses(type, condition, value)
            : [];

    // ---- Inside

    private string? Find(string column)
    {
        // Columns are mostly asked for in the order in which they stand.
        for (var i = 0; i < _cells.Count; i++)
        {
            var at = (_next + i) % _cells.Count;
            if (_cells[at].Name == column)
            {
                _next = at + 1;
                return _cells[at].Value;
            }
        }

        return null;
    }

    private string[] Pieces(string column) => UtilXml.Split(Text(column));

    private string[] LongEnough(string column, int count) => Pieces(column) is var pieces && pieces.Length >= count
        ? pieces
        : throw Error(column, $"has {pieces.Length} entries and needs {count}.");

    private string Shared(string column, string[] pieces, int index) =>
        pieces.Length == 1 ? pieces[0]
        : index < pieces.Length ? pieces[index]
        : throw Error(column, "needs one entry, or one for each image.");

    private int Int(string column, string piece) =>
        int.TryParse(piece, Integer, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Error(column, $"\"{piece}\" is no whole number.");

    private double Double(string column, string piece) => piece.Trim() switch
    {
        "INF" => double.PositiveInfinity,
        "-INF" => double.NegativeInfinity,
        "NaN" => double.NaN,
        var text => double.TryParse(text, Real, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Error(column, $"\"{piece}\" is no number."),
    };

    private List<T> Numbers<T>(string column, Func<decimal, T> convert)
    {
        var pieces = Pieces(column);
        var result = new List<T>(pieces.Length);
        foreach (var piece in pieces)
        {
            if (!decimal.TryParse(piece, Real & ~NumberStyles.AllowExponent, CultureInfo.InvariantCulture, out var value))
            {
                throw Error(column, $"\"{piece}\" is no number.");
            }

            try
            {
                result.Add(convert(value));
            }
            catch (OverflowException e)
            {
                throw Error(column, $"\"{piece}\" is out of range.", e);
            }
        }

        return result;
    }
}
