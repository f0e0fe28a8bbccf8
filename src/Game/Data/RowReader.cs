using System.Globalization;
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
    private const NumberStyles Integer =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign;

    private const NumberStyles Decimal = Integer | NumberStyles.AllowDecimalPoint;
    private const NumberStyles Real = Decimal | NumberStyles.AllowExponent;

    private const string RootName = "Root";

    private readonly XmlReader _xml;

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

    public bool Has(string column) => Find(column) is not null;

    public string Text(string column) => Find(column) ?? "";

    public int Int(string column, int absent = 0) => Find(column) is { } cell ? Int(column, cell.AsSpan()) : absent;

    public long Long(string column) => Find(column) is { } cell ? Long(column, cell.AsSpan()) : 0;

    /// <summary>True for 1 only.</summary>
    public bool Flag(string column) => Int(column) == 1;

    public T Enum<T>(string column, int absent = 0) where T : struct, Enum => Unsafe.SizeOf<T>() == sizeof(int)
        ? Unsafe.BitCast<int, T>(Int(column, absent))
        : (T)System.Enum.ToObject(typeof(T), Int(column, absent));

    /// <summary>1 when absent.</summary>
    public float Float(string column) => (float)Double(column);

    /// <summary>1 when absent.</summary>
    public double Double(string column)
    {
        if (Find(column) is { } cell)
        {
            return Double(column, cell.AsSpan());
        }

        Watch?.Invoke(column, true);
        return 1;
    }

    /// <summary>"r,g,b" with 0 to 255 each; white when absent or empty.</summary>
    public Color Color(string column)
    {
        var pieces = Pieces(column);
        if (pieces.Text.IsEmpty)
        {
            return Engine.Color.White;
        }

        return new Color(Part(ref pieces), Part(ref pieces), Part(ref pieces));

        float Part(ref Pieces p) => p.Next() ? Int(column, p.Current) / 255f : throw Error(column, "a colour needs three numbers.");
    }

    /// <summary>"yyyy-MM-dd HH:mm"; anything else gives the default.</summary>
    public DateTime Date(string column, DateTime absent) => UtilXml.GetAttrVal_DateTime(Text(column), absent);

    /// <summary>"HH:mm"; anything else gives the default.</summary>
    public DateHour Hour(string column, DateHour absent) => UtilXml.GetAttrVal_DateHour(Text(column), absent);

    // ---- Lists: split at ",", empty pieces dropped, pieces not trimmed

    public List<string> Texts(string column) => List(column, static (_, _, piece) => piece.ToString());

    /// <summary>Midpoints round to even: "2.5" reads 2.</summary>
    public List<int> Ints(string column) =>
        List(column, static (r, c, piece) => int.TryParse(piece, Integer, CultureInfo.InvariantCulture, out var whole)
            ? whole
            : r.Whole(c, piece, decimal.ToInt32));

    /// <inheritdoc cref="Ints"/>
    public List<long> Longs(string column) =>
        List(column, static (r, c, piece) => long.TryParse(piece, Integer, CultureInfo.InvariantCulture, out var whole)
            ? whole
            : r.Whole(c, piece, decimal.ToInt64));

    public List<float> Floats(string column) => List(column, static (r, c, piece) => (float)r.DecimalOf(c, piece));

    public List<double> Doubles(string column) => List(column, static (r, c, piece) => (double)r.DecimalOf(c, piece));

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateTime> Dates(string column, DateTime absent) =>
        Has(column) ? Texts(column).ConvertAll(p => UtilXml.GetAttrVal_DateTime(p, absent)) : [absent];

    /// <summary>The default alone when the column is absent.</summary>
    public List<DateHour> Hours(string column, DateHour absent) =>
        Has(column) ? Texts(column).ConvertAll(p => UtilXml.GetAttrVal_DateHour(p, absent)) : [absent];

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
        var (folders, atlases) = (Texts(folder), Texts(atlas));
        return [.. Texts(image).Select((name, i) => new SpriteData
        {
            _folder = Shared(folder, folders, i), _atlas = Shared(atlas, atlases, i), _image = name,
        })];
    }

    /// <inheritdoc cref="Sprites"/>
    public List<TextureData> Textures(string folder, string texture)
    {
        var folders = Texts(folder);
        return [.. Texts(texture).Select((name, i) => new TextureData { _folder = Shared(folder, folders, i), _texture = name })];
    }

    /// <summary>
    /// One stat bonus for each piece of the type column. The other columns named must be present and at least as long;
    /// without value column the values are 0.
    /// </summary>
    public List<ContentsFunctionData> Bonuses(string type, string condition, string? value = null, string? valuePlus = null)
    {
        var types = Pieces(type);
        var count = types.Count;
        if (count == 0)
        {
            return [];
        }

        var conditions = LongEnough(condition, count);
        var values = value is null ? default : LongEnough(value, count);
        var pluses = valuePlus is null ? default : LongEnough(valuePlus, count);
        var result = new List<ContentsFunctionData>(count);
        while (types.Next())
        {
            conditions.Next();
            result.Add(new ContentsFunctionData
            {
                _designId = Int(type, types.Current),
                _condition = Int(condition, conditions.Current),
                _value = values.Next() ? Double(value!, values.Current) : 0,
                _valuePlus = pluses.Next() ? Double(valuePlus!, pluses.Current) : 0,
            });
        }

        return result;
    }

    /// <summary>As <see cref="Bonuses"/>, but lists that are absent or of unequal length silently give nothing.</summary>
    public List<ContentsFunctionData> BonusesIfEqual(string type, string condition, string value) =>
        Pieces(type).Count is var count && Pieces(condition).Count == count && Pieces(value).Count == count
            ? Bonuses(type, condition, value)
            : [];

    // ---- Parsing

    private delegate T Convert<T>(RowReader reader, string column, ReadOnlySpan<char> piece);

    /// <summary>Null when the column is absent.</summary>
    private string? Find(string column)
    {
        Watch?.Invoke(column, false);
        return _xml.GetAttribute(column);
    }

    private Pieces Pieces(string column) => new(Find(column));

    private Pieces LongEnough(string column, int count) => Pieces(column) is var pieces && pieces.Count >= count
        ? pieces
        : throw Error(column, $"has {Pieces(column).Count} entries and needs {count}.");

    private List<T> List<T>(string column, Convert<T> convert)
    {
        var pieces = Pieces(column);
        var result = new List<T>(pieces.Count);
        while (pieces.Next())
        {
            result.Add(convert(this, column, pieces.Current));
        }

        return result;
    }

    private string Shared(string column, List<string> pieces, int index) =>
        pieces.Count == 1 ? pieces[0]
        : index < pieces.Count ? pieces[index]
        : throw Error(column, "needs one entry, or one for each image.");

    private int Int(string column, ReadOnlySpan<char> value) =>
        int.TryParse(value, Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw NoNumber(column, value, "whole number");

    private long Long(string column, ReadOnlySpan<char> value) =>
        long.TryParse(value, Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw NoNumber(column, value, "whole number");

    private double Double(string column, ReadOnlySpan<char> value)
    {
        if (double.TryParse(value, Real, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number))
        {
            return number;
        }

        return value.Trim() switch
        {
            "INF" => double.PositiveInfinity,
            "-INF" => double.NegativeInfinity,
            "NaN" => double.NaN,
            _ => throw NoNumber(column, value, "number"),
        };
    }

    private decimal DecimalOf(string column, ReadOnlySpan<char> value) =>
        decimal.TryParse(value, Decimal, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw NoNumber(column, value, "number");

    private T Whole<T>(string column, ReadOnlySpan<char> value, Func<decimal, T> convert)
    {
        try
        {
            return convert(decimal.Round(DecimalOf(column, value)));
        }
        catch (OverflowException e)
        {
            throw Error(column, $"\"{value}\" is out of range.", e);
        }
    }

    private TableException NoNumber(string column, ReadOnlySpan<char> value, string kind) =>
        Error(column, $"\"{value}\" is no {kind}.");
}
