/*
 * Reads a whole stream into a pooled buffer and walks over it once, with _at as the only position.
 * The constructor goes past the prolog and the start tag of Root; each Read then parses one row
 * tag, records its attributes as cells and skips the row's content. Is and Value look at the cells
 * of the current row, which the next Read overwrites. A zero behind the last byte stops the
 * scanning loops, so they need no length check of their own. Dispose gives the buffer back, and
 * spans taken from Value must not be used after it.
 */
using System.Buffers;
using System.Text;

namespace Brimoth;

/// <summary>
/// Reads documents of one shape, an element Root with one element a row and one attribute a cell, straight from their
/// UTF-8 bytes. Cells are ranges of the bytes, so a number is never made a text first.
/// </summary>
internal sealed class XmlRows : IDisposable
{
    /// <summary>
    /// Throws on invalid bytes where Encoding.UTF8 would put in replacement characters. Error
    /// messages use the lenient one, so that building them can't fail.
    /// </summary>
    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>What a name can't hold: the end mark, blanks and the signs of tags.</summary>
    private static readonly bool[] EndsName = [.. Enumerable.Range(0, 256).Select(c => c <= ' ' || "<>/=\"'&".Contains((char)c))];

    /// <summary>
    /// The bytes at which the scan of a value has to stop: its closing quote, what makes it need
    /// Unescape, and the "&lt;" and zero that mean it was never closed. The other kind of quote is
    /// ordinary text.
    /// </summary>
    private static readonly SearchValues<byte> InDoubleQuotes = SearchValues.Create("\"&<\t\n\r\0"u8);
    private static readonly SearchValues<byte> InSingleQuotes = SearchValues.Create("'&<\t\n\r\0"u8);

    private byte[] _bytes;
    /// <summary>
    /// The number of document bytes. The rented array may be longer, with leftovers of earlier use
    /// behind the zero.
    /// </summary>
    private readonly int _length;
    private int _at;
    /// <summary>
    /// Only the first Count entries belong to the current row; those behind may stem from a longer
    /// earlier row.
    /// </summary>
    private Cell[] _cells = new Cell[32];
    private bool _isDone;

    /// <exception cref="FormatException">What is wrong, and at which byte.</exception>
    public XmlRows(Stream document)
    {
        (_bytes, _length) = ReadAll(document);
        // The byte order mark takes three bytes in UTF-8.
        if (Follows("\uFEFF"u8))
        {
            _at = 3;
        }

        SkipProlog();
        var root = Name();
        if (!root.SequenceEqual("Root"u8))
        {
            throw new FormatException("the document element is not \"Root\".");
        }

        // False means <Root/>: there will be no end tag to meet in Read, so the end of the
        // document is checked now.
        if (!Attributes(keep: false))
        {
            Finish();
        }
    }

    /// <summary>The cells of the row.</summary>
    public int Count { get; private set; }

    /// <summary>The row has the columns of the one before, in the same order.</summary>
    public bool HasSameColumns { get; private set; }

    public void Dispose()
    {
        // Swapping in an empty array makes a second Dispose do nothing. Returned twice, one array
        // could be lent to two users at once.
        if (_bytes.Length > 0)
        {
            ArrayPool<byte>.Shared.Return(_bytes);
            _bytes = [];
        }
    }

    /// <summary>
    /// Case counts. Comparing a byte length with a character length works because only ASCII names
    /// can match; a column name with other characters gives false.
    /// </summary>
    public bool Is(int cell, string column)
    {
        ref readonly var name = ref _cells[cell];
        return name.NameLength == column.Length && Ascii.Equals(_bytes.AsSpan(name.Name, name.NameLength), column);
    }

    /// <summary>The UTF-8 of a cell.</summary>
    public ReadOnlySpan<byte> Value(int cell)
    {
        ref readonly var value = ref _cells[cell];
        var bytes = _bytes.AsSpan(value.Value, value.ValueLength);
        // A plain value is a view of the pooled buffer, any other a new array.
        return value.IsPlain ? bytes : Unescape(bytes);
    }

    /// <summary>Goes on to the next row; false behind the last.</summary>
    public bool Read()
    {
        if (_isDone)
        {
            return false;
        }

        SkipBlanks();
        if (_bytes[_at] != '<')
        {
            throw Wrong(_at >= _length ? "the document breaks off" : "there is text between the rows");
        }

        // Looking one byte ahead stays within the buffer, since behind a "<" there is at least the
        // zero.
        switch (_bytes[_at + 1])
        {
            case (byte)'/':
                End("Root"u8);
                Finish();
                return false;
            // Comments are accepted around Root and inside a row, but not between rows.
            case (byte)'!' or (byte)'?':
                throw Wrong("only row elements may stand under Root");
        }

        var name = Name();
        // The name of a row isn't checked against anything; it only serves to find the matching
        // end tag.
        if (Attributes(keep: true))
        {
            SkipContent(name);
        }

        return true;
    }

    /// <summary>Behind the document element.</summary>
    private void Finish()
    {
        SkipMisc();
        // Stopping before the end means that something other than blanks, comments and
        // instructions is left.
        _isDone = _at >= _length ? true : throw Wrong("something follows the document element");
    }

    private static (byte[] Bytes, int Length) ReadAll(Stream document)
    {
        // One byte more, a zero, ends every search.
        var bytes = ArrayPool<byte>.Shared.Rent(document.CanSeek ? (int)(document.Length - document.Position) + 2 : 1 << 16);
        var length = 0;
        while (document.Read(bytes, length, bytes.Length - length - 1) is > 0 and var count)
        {
            length += count;
            // Growing as soon as one free byte is left keeps room for the zero. It also keeps the
            // next read from asking for 0 bytes, whose answer of 0 would look like the end of the
            // stream.
            if (length == bytes.Length - 1)
            {
                var larger = ArrayPool<byte>.Shared.Rent(bytes.Length * 2);
                bytes.AsSpan(0, length).CopyTo(larger);
                ArrayPool<byte>.Shared.Return(bytes);
                bytes = larger;
            }
        }

        // Must be written, as a rented array isn't cleared.
        bytes[length] = 0;
        return (bytes, length);
    }

    /// <summary>
    /// Names the byte where reading stood when the error was noticed, which can lie behind its
    /// cause.
    /// </summary>
    private FormatException Wrong(string what) => new($"{what}, at byte {_at}.");

    /// <summary>
    /// Compares within the document only, so leftovers in the rented array can't match.
    /// </summary>
    private bool Follows(ReadOnlySpan<byte> bytes) => _bytes.AsSpan(_at, _length - _at).StartsWith(bytes);

    private void SkipBlanks()
    {
        while (_bytes[_at] is (byte)' ' or (byte)'\n' or (byte)'\r' or (byte)'\t')
        {
            _at++;
        }
    }

    private void SkipBehind(ReadOnlySpan<byte> end)
    {
        var found = _bytes.AsSpan(_at, _length - _at).IndexOf(end);
        // Without a match _at stays where it was, so the message points at the start of the
        // unfinished piece.
        _at = found >= 0 ? _at + found + end.Length : throw Wrong("the document breaks off");
    }

    private void SkipProlog()
    {
        // The blank belongs to the comparison: "<?xml-stylesheet" is an ordinary instruction and
        // is left to SkipMisc.
        if (Follows("<?xml "u8))
        {
            var start = _at;
            SkipBehind("?>"u8);
            var declaration = Encoding.ASCII.GetString(_bytes, start, _at - start);
            // A declaration that names no encoding passes, since UTF-8 is then the default of XML.
            if (declaration.Contains("encoding", StringComparison.Ordinal)
                && !declaration.Contains("utf-8", StringComparison.OrdinalIgnoreCase))
            {
                throw new FormatException("the document is not in UTF-8.");
            }
        }

        SkipMisc();
    }

    /// <summary>Blanks, comments and instructions around the document element.</summary>
    private void SkipMisc()
    {
        for (SkipBlanks(); ; SkipBlanks())
        {
            if (Follows("<!--"u8))
            {
                SkipBehind("-->"u8);
            }
            else if (Follows("<?"u8))
            {
                SkipBehind("?>"u8);
            }
            else
            {
                // A DOCTYPE isn't skipped. Before the root, Name reads it as "!DOCTYPE" and the
                // constructor refuses it.
                return;
            }
        }
    }

    /// <summary>Over "&lt;" and the name of the element.</summary>
    private ReadOnlySpan<byte> Name()
    {
        if (_bytes[_at] != '<')
        {
            throw Wrong("an element is missing");
        }

        var start = ++_at;
        while (!EndsName[_bytes[_at]])
        {
            _at++;
        }

        return _at > start ? _bytes.AsSpan(start, _at - start) : throw Wrong("an element has no name");
    }

    /// <summary>Over the rest of the tag; false when the element is empty.</summary>
    private bool Attributes(bool keep)
    {
        var bytes = _bytes;
        // Count still holds the number of columns of the row before, and _cells its names, until
        // they are overwritten below.
        var (count, known, isSame) = (0, Count, true);
        while (true)
        {
            var blanks = _at;
            SkipBlanks();
            if (bytes[_at] == '>')
            {
                _at++;
                break;
            }

            if (bytes[_at] == '/' && bytes[_at + 1] == '>')
            {
                _at += 2;
                if (keep)
                {
                    EndRow(count, isSame && count == known);
                }

                return false;
            }

            var name = _at;
            while (!EndsName[bytes[_at]])
            {
                _at++;
            }

            var length = _at - name;
            // If no blank was skipped, the attribute touches what stands before it, as in
            // a="1"b="2", and is refused.
            if (length == 0 || name == blanks)
            {
                throw Wrong(name >= _length ? "the document breaks off" : "an attribute is malformed");
            }

            SkipBlanks();
            if (bytes[_at++] != '=')
            {
                throw Wrong("an attribute has no value");
            }

            SkipBlanks();
            var quote = bytes[_at++];
            if (quote is not ((byte)'"' or (byte)'\''))
            {
                throw Wrong("a value has no quotes");
            }

            var value = _at;
            var special = quote == '"' ? InDoubleQuotes : InSingleQuotes;
            var isPlain = true;
            while (true)
            {
                // The span includes the zero, which is among the bytes searched for, so IndexOfAny
                // finds something and never returns -1.
                _at += bytes.AsSpan(_at, _length + 1 - _at).IndexOfAny(special);
                if (bytes[_at] == quote)
                {
                    break;
                }

                if (bytes[_at] is (byte)'<' or 0)
                {
                    throw Wrong("a value is not closed");
                }

                // The value holds a reference, a tab or a line break, so Value has to unescape it.
                // The search goes on behind that byte.
                isPlain = false;
                _at++;
            }

            if (keep)
            {
                if (count == _cells.Length)
                {
                    Array.Resize(ref _cells, count * 2);
                }

                ref var cell = ref _cells[count];
                // Has to run before the cell is overwritten, as it compares with the name from the
                // row before. The check against known keeps out older leftovers: after rows of 5
                // and then 3 columns, the fourth entry still stems from the first of them.
                isSame = isSame && count < known && cell.NameLength == length
                    && bytes.AsSpan(cell.Name, length).SequenceEqual(bytes.AsSpan(name, length));
                cell = new(name, length, value, _at - value, isPlain);
            }

            count++;
            _at++;
        }

        if (keep)
        {
            EndRow(count, isSame && count == known);
        }

        return true;
    }

    private void EndRow(int count, bool isSame)
    {
        Count = count;
        HasSameColumns = isSame;
        // Looks for double names by comparing all pairs, 190 for 20 columns. Rows with the same
        // columns as the one before skip this, because that row has already passed.
        for (var i = 1; i < count && !isSame; i++)
        {
            var name = _bytes.AsSpan(_cells[i].Name, _cells[i].NameLength);
            for (var j = 0; j < i; j++)
            {
                if (_cells[j].NameLength == name.Length && name.SequenceEqual(_bytes.AsSpan(_cells[j].Name, name.Length)))
                {
                    throw Wrong($"the column \"{Encoding.UTF8.GetString(name)}\" stands twice in a row");
                }
            }
        }
    }

    private void End(ReadOnlySpan<byte> name)
    {
        // Callers have already seen "</" at _at.
        _at += 2;
        if (!Follows(name))
        {
            throw Wrong($"</{Encoding.UTF8.GetString(name)}> is missing");
        }

        _at += name.Length;
        SkipBlanks();
        // Also refuses a longer name that only begins alike, such as </Rooted> for Root.
        if (_bytes[_at++] != '>')
        {
            throw Wrong($"</{Encoding.UTF8.GetString(name)}> is missing");
        }
    }

    /// <summary>Whatever stands inside a row is no cell.</summary>
    private void SkipContent(ReadOnlySpan<byte> name)
    {
        while (true)
        {
            // Text is passed over unread up to the next tag. Comments, CDATA and instructions are
            // skipped whole, because a "<" inside them starts no element.
            var next = _bytes.AsSpan(_at, _length - _at).IndexOf((byte)'<');
            _at = next >= 0 ? _at + next : throw Wrong("the document breaks off");
            if (Follows("</"u8))
            {
                End(name);
                return;
            }

            if (Follows("<!--"u8))
            {
                SkipBehind("-->"u8);
            }
            else if (Follows("<![CDATA["u8))
            {
                SkipBehind("]]>"u8);
            }
            else if (Follows("<?"u8))
            {
                SkipBehind("?>"u8);
            }
            else if (Name() is var inner && Attributes(keep: false))
            {
                SkipContent(inner);
            }
        }
    }

    /// <summary>References become what they stand for; blanks of any kind that are written as such read as spaces.</summary>
    private static byte[] Unescape(ReadOnlySpan<byte> text)
    {
        // The input's length is enough, because a reference is longer than what it stands for:
        // "&lt;" has 4 bytes for 1, "&#65536;" has 8 for 4.
        var result = new byte[text.Length];
        var length = 0;
        for (var i = 0; i < text.Length; i++)
        {
            // Drops the "\r" of a pair, so that a Windows line break becomes one space and not
            // two.
            if (text[i] == '\r' && i + 1 < text.Length && text[i + 1] == '\n')
            {
                continue;
            }

            if (text[i] != '&')
            {
                result[length++] = text[i] < ' ' ? (byte)' ' : text[i];
                continue;
            }

            // In "&amp;" the ";" is at 4, so the name is the 3 bytes between. Adding 4 puts i on
            // the ";", and the loop steps past it. The result isn't read again: "&amp;lt;" gives
            // "&lt;".
            var end = text[i..].IndexOf((byte)';');
            var name = end > 0 ? text.Slice(i + 1, end - 1) : throw new FormatException("an \"&\" stands for nothing.");
            length += Reference(name).EncodeToUtf8(result.AsSpan(length));
            i += end;
        }

        return result[..length];
    }

    private static Rune Reference(ReadOnlySpan<byte> name)
    {
        if (name.StartsWith("#"u8))
        {
            var isHex = name.StartsWith("#x"u8);
            // Neither style takes signs or blanks, so "&#+65;" is refused. "&#65;" and "&#x41;"
            // both give "A".
            var style = isHex ? System.Globalization.NumberStyles.AllowHexSpecifier : System.Globalization.NumberStyles.None;
            // TryCreate refuses surrogates and numbers beyond Unicode; zero is a valid Rune and
            // needs its own check.
            return int.TryParse(name[(isHex ? 2 : 1)..], style, null, out var code) && Rune.TryCreate(code, out var rune) && code > 0
                ? rune
                : throw new FormatException($"there is no character &{Encoding.UTF8.GetString(name)};.");
        }

        return new Rune(
            name.SequenceEqual("amp"u8) ? '&'
            : name.SequenceEqual("lt"u8) ? '<'
            : name.SequenceEqual("gt"u8) ? '>'
            : name.SequenceEqual("quot"u8) ? '"'
            : name.SequenceEqual("apos"u8) ? '\''
            : throw new FormatException($"there is no character &{Encoding.UTF8.GetString(name)};."));
    }

    /// <exception cref="FormatException">The bytes are no UTF-8.</exception>
    public static string Text(ReadOnlySpan<byte> bytes)
    {
        // Read doesn't check that values are valid UTF-8, so broken bytes come to light only here.
        try
        {
            return Strict.GetString(bytes);
        }
        catch (DecoderFallbackException e)
        {
            throw new FormatException("a value is not in UTF-8.", e);
        }
    }

    /// <summary>
    /// Offsets into _bytes, since an array can't hold spans. In &lt;Root&gt;&lt;R id="7"/&gt; the
    /// cell is name 9, length 2, value 13, length 1, plain.
    /// </summary>
    private readonly record struct Cell(int Name, int NameLength, int Value, int ValueLength, bool IsPlain);
}
