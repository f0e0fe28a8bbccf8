using System.Runtime.CompilerServices;
using System.Text;
using System.Xml;

namespace Brimoth;

/// <summary>
/// Walks the rows of one table document (element Root, one element a row, one attribute a cell) and gives the cells of
/// the current row by column name. A row class states its columns as field initialisers:
/// <code>public sealed class Data(RowReader r) { public readonly int _id = r.Int("id"); }</code>
/// An absent integer reads 0, an absent real number 1, an absent text or list is empty.
/// </summary>
public sealed class RowReader : IDisposable
{
    private const string RootName = "Root";

    private readonly XmlReader _xml;
    private char[] _cell = new char[256];

    public RowReader(string table, Stream document)
    {
        Table = table;
        try
        {
            _xml = XmlReader.Create(document, new XmlReaderSettings { CloseInput = true, IgnoreComments = true, IgnoreWhitespace = true });
            _xml.MoveToContent();
        }
        catch (XmlException e)
        {
            throw Error("", e.Message, e);
        }

        if (_xml.Name != RootName)
        {
            throw Error("", $"the document element is not \"{RootName}\".");
        }
    }

    public RowReader(string table, string document)
        : this(table, new MemoryStream(Encoding.UTF8.GetBytes(document)))
    {
    }

    public string Table { get; }

    /// <summary>The current row, counted from 1.</summary>
    public int Row { get; private set; }

    /// <summary>For the content builder: told of each column that a row is asked for, and whether a real number is absent there.</summary>
    internal Action<string, bool>? Watch { get; set; }

    public void Dispose() => _xml.Dispose();

    /// <summary>Advances to the next row; false after the last.</summary>
    public bool Read()
    {
        try
        {
            Row++;
            while (_xml.Read())
            {
                if (_xml is { NodeType: XmlNodeType.Element, Depth: 1 })
                {
                    return true;
                }
            }

            return false;
        }
        catch (XmlException e)
        {
            throw Error("", e.Message, e);
        }
    }

    public TableException Error(string column, string problem, Exception? cause = null) =>
        new(Table, Row, column, problem, cause);

    // ---- Single cells

    public bool Has(string column) => !Find(column).IsAbsent;

    public string Text(string column) => UtilXml.GetAttrVal_S(Find(column));

    /// <summary>A text that stands in many rows: they share one string.</summary>
    public string Name(string column) => _xml.NameTable.Add(Text(column));

    public int Int(string column, int absent = 0) =>
        Find(column) is { IsAbsent: false } cell ? Parse(column, cell, static number => UtilXml.GetAttrVal_I(number, 0)) : absent;

    public long Long(string column) => Parse(column, Find(column), UtilXml.GetAttrVal_L);

    /// <summary>True for 1 only.</summary>
    public bool Flag(string column) => Int(column) == 1;

    public T Enum<T>(string column, int absent = 0) where T : struct, Enum => Unsafe.SizeOf<T>() == sizeof(int)
        ? Unsafe.BitCast<int, T>(Int(column, absent))
        : (T)System.Enum.ToObject(typeof(T), Int(column, absent));

    /// <summary>1 when absent.</summary>
    public float Float(string column) => Parse(column, FindReal(column), UtilXml.GetAttrVal_F);

    /// <summary>1 when absent.</summary>
    public double Double(string column) => Parse(column, FindReal(column), UtilXml.GetAttrVal_D);

    /// <summary>"r,g,b" with 0 to 255 each; white when absent or empty.</summary>
    public Color Color(string column) => Parse(column, Find(column), UtilXml.GetColor);

    /// <summary>"yyyy-MM-dd HH:mm"; anything else gives the default.</summary>
    public DateTime Date(string column, DateTime absent) => UtilXml.GetAttrVal_DateTime(Find(column).Text, absent);

    /// <summary>"HH:mm"; anything else gives the default.</summary>
    public DateHour Hour(string column, DateHour absent) => UtilXml.GetAttrVal_DateHour(Find(column).Text, absent);

    // ---- Lists: split at ",", empty pieces dropped, pieces not trimmed

    public List<string> Texts(string column) => List(column, static piece => piece.ToString());

    /// <summary>Midpoints round to even: "2.5" reads 2.</summary>
    public List<int> Ints(string column) => List(column, UtilXml.ParseRounded<int>);

    /// <inheritdoc cref="Ints"/>
    public List<long> Longs(string column) => List(column, UtilXml.ParseRounded<long>);

    public List<float> Floats(string column) => List(column, static piece => (float)UtilXml.ParseDecimal(piece));

    public List<double> Doubles(string column) => List(column, static piece => (double)UtilXml.ParseDecimal(piece));

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateTime> Dates(string column, DateTime absent) =>
        Has(column) ? Texts(column).ConvertAll(p => UtilXml.GetAttrVal_DateTime(p, absent)) : [absent];

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateHour> Hours(string column, DateHour absent) =>
        Has(column) ? Texts(column).ConvertAll(p => UtilXml.GetAttrVal_DateHour(p, absent)) : [absent];

    // ---- Groups of columns

    public SpriteData Sprite(string folder, string atlas, string image) =>
        new() { _folder = Name(folder), _atlas = Name(atlas), _image = Name(image) };

    public PrefabData Prefab(string folder, string prefab) => new() { _folder = Name(folder), _prefab = Name(prefab) };

    public TextureData Texture(string folder, string texture) => new() { _folder = Name(folder), _texture = Name(texture) };

    public ResourceData Resource(string folder, string data, string scale, string uiScale) =>
        new() { _folder = Name(folder), _data = Name(data), _scale = Float(scale), _uiScale = Float(uiScale) };

    /// <summary>One reference for each image; one folder or atlas serves all, else they go by position.</summary>
    public List<SpriteData> Sprites(string folder, string atlas, string image)
    {
        var (folders, atlases) = (Texts(folder), Texts(atlas));
        return [.. Texts(image).Select((name, i) => new SpriteData
        {
            _folder = SharedOrOwn(folder, folders, i), _atlas = SharedOrOwn(atlas, atlases, i), _image = name,
        })];
    }

    /// <inheritdoc cref="Sprites"/>
    public List<TextureData> Textures(string folder, string texture)
    {
        var folders = Texts(folder);
        return [.. Texts(texture).Select((name, i) => new TextureData { _folder = SharedOrOwn(folder, folders, i), _texture = name })];
    }

    /// <summary>
    /// One stat bonus for each piece of the type column. The other columns named must be present and at least as long;
    /// without value column the values are 0.
    /// </summary>
    public List<ContentsFunctionData> Bonuses(string type, string condition, string? value = null, string? valuePlus = null)
    {
        var types = List(type, UtilXml.ParseInteger<int>);
        if (types.Count == 0)
        {
            return [];
        }

        var conditions = AtLeast(types.Count, condition, UtilXml.ParseInteger<int>);
        var values = value is null ? null : AtLeast(types.Count, value, UtilXml.ParseReal);
        var growths = valuePlus is null ? null : AtLeast(types.Count, valuePlus, UtilXml.ParseReal);
        return [.. types.Select((id, i) => new ContentsFunctionData
        {
            _designId = id,
            _condition = conditions[i],
            _value = values?[i] ?? 0,
            _valuePlus = growths?[i] ?? 0,
        })];
    }

    /// <summary>As <see cref="Bonuses"/>, but lists that are absent or of unequal length silently give nothing.</summary>
    public List<ContentsFunctionData> BonusesIfEqual(string type, string condition, string value) =>
        Pieces(type).Count is var count && Pieces(condition).Count == count && Pieces(value).Count == count
            ? Bonuses(type, condition, value)
            : [];

    // ---- Parsing

    /// <summary>No string, since most cells are numbers: the characters last until the next cell is asked for.</summary>
    private Cell Find(string column)
    {
        Watch?.Invoke(column, false);
        if (!_xml.MoveToAttribute(column))
        {
            return default;
        }

        // A character that takes two places isn't split, so a full buffer may have one left.
        var length = _xml.ReadValueChunk(_cell, 0, _cell.Length);
        while (length >= _cell.Length - 1)
        {
            Array.Resize(ref _cell, _cell.Length * 2);
            length += _xml.ReadValueChunk(_cell, length, _cell.Length - length);
        }

        return new(_cell.AsSpan(0, length));
    }

    private Cell FindReal(string column)
    {
        var cell = Find(column);
        if (cell.IsAbsent)
        {
            Watch?.Invoke(column, true);
        }

        return cell;
    }

    private Pieces Pieces(string column) => new(Find(column).Text);

    private List<T> AtLeast<T>(int count, string column, Func<ReadOnlySpan<char>, T> parse)
    {
        var list = List(column, parse);
        return list.Count >= count ? list : throw Error(column, $"has {list.Count} entries and needs {count}.");
    }

    private List<T> List<T>(string column, Func<ReadOnlySpan<char>, T> parse)
    {
        var pieces = Pieces(column);
        var list = new List<T>(pieces.Count);
        while (pieces.Next())
        {
            list.Add(Parse(column, pieces.Current, parse));
        }

        return list;
    }

    /// <summary>Adds table, row and column to the error of a malformed cell.</summary>
    private T Parse<TInput, T>(string column, TInput input, Func<TInput, T> parse) where TInput : allows ref struct
    {
        try
        {
            return parse(input);
        }
        catch (FormatException e)
        {
            throw Error(column, e.Message, e);
        }
    }

    private string SharedOrOwn(string column, List<string> pieces, int index) =>
        pieces.Count == 1 ? pieces[0]
        : index < pieces.Count ? pieces[index]
        : throw Error(column, "needs one entry, or one for each image.");
}
