using System.Runtime.InteropServices;
using System.Text;

namespace Brimoth.Engine;

/// <summary>A glyph at its place: x from the left and the baseline's y from the top of the text, in design units.</summary>
internal struct PlacedGlyph
{
    public FontFace Face;
    public int Glyph;
    public float X;
    public float Y;

    /// <summary>Index of a colour by markup; 0 has the label's own.</summary>
    public int Tint;
}

/// <summary>A piece of a link on one line, from the upper left corner of the text.</summary>
internal readonly record struct LinkArea(Rect Area, string Address);

/// <summary>Reads markup, breaks lines and places glyphs. Needs no picture.</summary>
internal sealed class TextLayout
{
    private const float MinScale = 0.3f;
    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];
    private readonly List<string> _links = [];
    private readonly List<Color> _tints = [default];
    private PlacedGlyph[] _glyphs = new PlacedGlyph[8];
    private int _count;

    public ReadOnlySpan<PlacedGlyph> Glyphs => _glyphs.AsSpan(0, _count);

    public Color Tint(int index) => _tints[index];

    public List<LinkArea> Links { get; } = [];

    /// <summary>Of the text itself, without outline.</summary>
    public float Width { get; private set; }

    public float Height { get; private set; }

    /// <summary>The font size after fitting.</summary>
    public float FontSize { get; private set; }

    /// <summary>Lines are left out for lack of room.</summary>
    public bool IsCut { get; private set; }

    public float CapHeight { get; private set; }

    public void Arrange(UILabel label, Font? font, float width, float height)
    {
        _count = 0;
        Links.Clear();
        FontSize = label.FontSize;
        (Width, Height, IsCut) = (0, 0, false);
        if (font is null || font.Faces.Count == 0 || label.Text.Length == 0)
        {
            return;
        }

        var lineHeight = font.Faces[0].LineHeight;
        CapHeight = font.Faces[0].CapHeight;
        if (ArrangeOneLine(label, font.Faces[0], width, height))
        {
            return;
        }

        _count = 0;
        _lines.Clear();
        _tints.RemoveRange(1, _tints.Count - 1);
        Read(label.Text, font, label.Markup);
        switch (label.Fit)
        {
            case TextFit.Resize:
                Break(float.MaxValue, splitsWords: false);
                break;
            case TextFit.Shrink:
                Shrink(label, width, height, lineHeight);
                break;
            default:
                Break(width / FontSize, splitsWords: true);
                break;
        }

        var pitch = (lineHeight * FontSize) + label.LineSpacing;
        var count = _lines.Count;
        if (label.Fit == TextFit.Clip)
        {
            count = Math.Clamp((int)((height - FontSize) / pitch) + 1, 1, count);
            IsCut = count < _lines.Count;
        }

        for (var i = 0; i < count; i++)
        {
            Width = MathF.Max(Width, _lines[i].Width * FontSize);
        }

        Height = (count * pitch) - label.LineSpacing;
        var boxWidth = label.Fit == TextFit.Resize ? MathF.Ceiling(Width) : width;
        var share = label.Align switch { TextAlign.Left => 0f, TextAlign.Right => 1f, _ => 0.5f };
        for (var i = 0; i < count; i++)
        {
            var x = (boxWidth - (_lines[i].Width * FontSize)) * share;
            Place(_lines[i], x, i * pitch, lineHeight * FontSize);
        }
    }

    /// <summary>
    /// Most texts are short, plain and fit: numbers above all, which change all the time. False when this one is not.
    /// </summary>
    private bool ArrangeOneLine(UILabel label, FontFace face, float width, float height)
    {
        var text = label.Text;
        var size = FontSize;
        if (_glyphs.Length < text.Length)
        {
            _glyphs = new PlacedGlyph[text.Length * 2];
        }

        var baseline = ((face.LineHeight + face.CapHeight) * size) / 2;
        var (x, end, last, count) = (0f, 0f, -1, 0);
        var glyphs = _glyphs.AsSpan();
        foreach (var letter in text)
        {
            if (letter is < ' ' or '[' or > '\u024F' || face.Glyph(letter) is not (> 0 and var glyph))
            {
                return false;
            }

            if (last >= 0)
            {
                x += face.Kerning(last, glyph) * size;
            }

            last = glyph;
            var advance = face.Advance(glyph) * size;
            if (letter != ' ')
            {
                glyphs[count++] = new PlacedGlyph { Face = face, Glyph = glyph, X = x, Y = baseline };
                end = x + advance;
            }

            x += advance;
        }

        if (label.Fit != TextFit.Resize && (end > width || (label.Fit == TextFit.Shrink && size > height)))
        {
            return false;
        }

        _count = count;
        (Width, Height) = (end, face.LineHeight * size);
        var boxWidth = label.Fit == TextFit.Resize ? MathF.Ceiling(end) : width;
        var shift = label.Align switch { TextAlign.Left => 0, TextAlign.Right => boxWidth - end, _ => (boxWidth - end) / 2 };
        if (shift != 0)
        {
            foreach (ref var glyph in _glyphs.AsSpan(0, _count))
            {
                glyph.X += shift;
            }
        }

        return true;
    }

    /// <summary>Wraps into as many lines as there is room for, and takes the largest size at which all of them fit.</summary>
    private void Shrink(UILabel label, float width, float height, float lineHeight)
    {
        if (Fits(1))
        {
            return;
        }

        var (low, high) = (MinScale, 1f);
        for (var i = 0; i < 7; i++)
        {
            var middle = (low + high) / 2;
            (low, high) = Fits(middle) ? (middle, high) : (low, middle);
        }

        Fits(low);
        FontSize = label.FontSize * low;

        bool Fits(float scale)
        {
            var size = label.FontSize * scale;
            _lines.Clear();
            Break(width / size, splitsWords: false);
            var widest = 0f;
            foreach (var line in _lines)
            {
                widest = MathF.Max(widest, line.Width);
            }

            // The first line needs no more than the letters themselves.
            var needed = ((_lines.Count - 1) * ((lineHeight * size) + label.LineSpacing)) + size;
            return widest * size <= width + 0.01f && (needed <= height || (_lines.Count == 1 && size <= height * 1.3f));
        }
    }

    private void Read(string text, Font font, bool markup)
    {
        _letters.Clear();
        _links.Clear();
        var tint = 0;
        var link = -1;
        for (var i = 0; i < text.Length; i++)
        {
            if (markup && text[i] == '[')
            {
                if (i + 1 < text.Length && text[i + 1] == '[')
                {
                    i++;
                }
                else if (text.IndexOf(']', i) is var end and > 0 && ReadTag(text.AsSpan(i + 1, end - i - 1), ref tint, ref link))
                {
                    i = end;
                    continue;
                }
            }

            if (!Rune.TryGetRuneAt(text, i, out var rune))
            {
                rune = Rune.ReplacementChar;
            }

            i += rune.Utf16SequenceLength - 1;
            if (rune.Value is '\r')
            {
                continue;
            }

            var face = font.FaceFor(rune.Value is '\n' or '\t' ? ' ' : rune.Value, out var glyph)!;
            if (_letters.Count > 0)
            {
                ref var last = ref CollectionsMarshal.AsSpan(_letters)[^1];
                if (last.Face == face)
                {
                    last.Advance += face.Kerning(last.Glyph, glyph);
                }
            }

            _letters.Add(new Letter(face, glyph, rune.Value is '\n' ? 0 : face.Advance(glyph), tint, link, rune.Value));
        }
    }

    /// <summary>[RRGGBB], [-], [url=X], [/url]. Other brackets are text.</summary>
    private bool ReadTag(ReadOnlySpan<char> tag, ref int tint, ref int link)
    {
        if (tag is "-")
        {
            tint = 0;
        }
        else if (tag is "/url")
        {
            link = -1;
        }
        else if (tag.StartsWith("url="))
        {
            link = _links.Count;
            _links.Add(tag[4..].ToString());
        }
        else if (tag.Length is 6 or 8 && tag[0] != '#' && Color.TryParse(tag, out var color))
        {
            tint = _tints.Count;
            _tints.Add(color);
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>
    /// Widths are parts of the font size. Lines end at blanks, and anywhere between letters of scripts without them; Korean has them.
    /// </summary>
    private void Break(float width, bool splitsWords)
    {
        var letters = CollectionsMarshal.AsSpan(_letters);
        var start = 0;
        var at = 0f;
        var lastBreak = -1;
        var widthAtBreak = 0f;
        var inked = 0f;
        for (var i = 0; i < letters.Length; i++)
        {
            ref var letter = ref letters[i];
            if (letter.Code == '\n')
            {
                _lines.Add(new Line(start, i, inked));
                (start, at, inked, lastBreak) = (i + 1, 0, 0, -1);
                continue;
            }

            var isBlank = letter.Code is ' ' or '\t';
            if (isBlank)
            {
                (lastBreak, widthAtBreak) = (i + 1, inked);
            }
            else if (letter.Code >= 0x2E80 && i > start
                && letter.Code is not (0x3001 or 0x3002 or 0xFF0C or 0xFF01 or 0xFF1F or (>= 0xAC00 and <= 0xD7A3)))
            {
                (lastBreak, widthAtBreak) = (i, inked);
            }

            at += letter.Advance;
            if (isBlank)
            {
                continue;
            }

            if (at > width + 0.001f && i > start)
            {
                if (lastBreak > start)
                {
                    _lines.Add(new Line(start, lastBreak, widthAtBreak));
                    start = lastBreak;
                }
                else if (splitsWords)
                {
                    _lines.Add(new Line(start, i, inked));
                    start = i;
                }
                else
                {
                    inked = at;
                    continue;
                }

                at = 0;
                for (var k = start; k <= i; k++)
                {
                    at += letters[k].Advance;
                }

                lastBreak = -1;
            }

            inked = at;
        }

        _lines.Add(new Line(start, letters.Length, inked));
    }

    private void Place(Line line, float x, float top, float lineHeight)
    {
        // Capitals stand in the middle of the line.
        var baseline = top + ((lineHeight + (CapHeight * FontSize)) / 2);
        var letters = CollectionsMarshal.AsSpan(_letters);
        var linkStart = x;
        if (_glyphs.Length < _letters.Count)
        {
            Array.Resize(ref _glyphs, _letters.Count);
        }

        for (var i = line.Start; i < line.End; i++)
        {
            ref var letter = ref letters[i];
            if (letter.Code is not (' ' or '\t' or '\n'))
            {
                _glyphs[_count++] = new PlacedGlyph
                {
                    Face = letter.Face,
                    Glyph = letter.Glyph,
                    X = x,
                    Y = baseline,
                    Tint = letter.Tint,
                };
            }

            if (letter.Link >= 0)
            {
                if (i == line.Start || letters[i - 1].Link != letter.Link)
                {
                    linkStart = x;
                }

                if (i + 1 == line.End || letters[i + 1].Link != letter.Link)
                {
                    var end = x + (letter.Advance * FontSize);
                    Links.Add(new LinkArea(new Rect(linkStart, top, end - linkStart, lineHeight), _links[letter.Link]));
                }
            }

            x += letter.Advance * FontSize;
        }
    }

    private record struct Letter(FontFace Face, int Glyph, float Advance, int Tint, int Link, int Code);

    private readonly record struct Line(int Start, int End, float Width);
}
