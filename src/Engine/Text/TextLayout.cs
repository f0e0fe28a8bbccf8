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

    /// <summary>Before a text gets smaller than that, words are broken: a player may type a link, or hold a key.</summary>
    private const float LeastWholeWordScale = 0.5f;

    /// <summary>Halvings of the range of sizes when a text is shrunk.</summary>
    private const int ShrinkSteps = 7;

    /// <summary>The font size of a single line may exceed its widget's height by this factor: capitals are lower than the size.</summary>
    private const float SingleLineSlack = 1.3f;

    /// <summary>The shorter of a paragraph's last two lines has at least this share of the longer one, where the words allow it.</summary>
    private const float FairShare = 0.33f;

    /// <summary>The same where a sentence has a line to itself.</summary>
    private const float SentenceShare = 0.25f;

    private const int SentencePause = 2;
    private const char LastLatinLetter = '\u024F';
    private const int FirstIdeograph = 0x2E80;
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

        if (label.Fit is TextFit.Shrink or TextFit.Grow)
        {
            EvenLines(width / FontSize);
        }

        PlaceLines(label, width, height, lineHeight);
    }

    private void PlaceLines(UILabel label, float width, float height, float lineHeight)
    {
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
        for (var i = 0; i < count; i++)
        {
            Place(_lines[i], Indent(label, width, _lines[i].Width * FontSize), i * pitch, lineHeight * FontSize);
        }
    }

    /// <summary>Where a line of that width begins, by the label's alignment.</summary>
    private float Indent(UILabel label, float width, float lineWidth)
    {
        var spare = (label.Fit == TextFit.Resize ? MathF.Ceiling(Width) : width) - lineWidth;
        return label.Align switch { TextAlign.Left => 0, TextAlign.Right => spare, _ => spare / 2 };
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
            if (letter is < ' ' or '[' or > LastLatinLetter || face.Glyph(letter) is not (> 0 and var glyph))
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
        var indent = Indent(label, width, end);
        foreach (ref var glyph in glyphs[..count])
        {
            glyph.X += indent;
        }

        return true;
    }

    /// <summary>Wraps into as many lines as there is room for, and takes the largest size at which all of them fit.</summary>
    private void Shrink(UILabel label, float width, float height, float lineHeight)
    {
        var splitsWords = false;
        if (Fits(1))
        {
            return;
        }

        var scale = FindScale();
        if (scale < LeastWholeWordScale)
        {
            splitsWords = true;
            scale = FindScale();
        }

        Fits(scale);
        FontSize = label.FontSize * scale;

        float FindScale()
        {
            var (low, high) = (MinScale, 1f);
            for (var i = 0; i < ShrinkSteps; i++)
            {
                var middle = (low + high) / 2;
                (low, high) = Fits(middle) ? (middle, high) : (low, middle);
            }

            return low;
        }

        bool Fits(float scale)
        {
            var size = label.FontSize * scale;
            Break(width / size, splitsWords);
            var widest = 0f;
            foreach (var line in _lines)
            {
                widest = MathF.Max(widest, line.Width);
            }

            // The first line needs no more than the letters themselves.
            var needed = ((_lines.Count - 1) * ((lineHeight * size) + label.LineSpacing)) + size;
            return widest * size <= width + 0.01f && (needed <= height || (_lines.Count == 1 && size <= height * SingleLineSlack));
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
            if (rune.Value is not '\r')
            {
                AddLetter(font, rune.Value, tint, link);
            }
        }
    }

    private void AddLetter(Font font, int code, int tint, int link)
    {
        var face = font.FaceFor(code is '\n' or '\t' ? ' ' : code, out var glyph)!;
        if (_letters.Count > 0 && _letters[^1].Face == face)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_letters)[^1];
            last.Advance += face.Kerning(last.Glyph, glyph);
        }

        _letters.Add(new Letter(face, glyph, code is '\n' ? 0 : face.Advance(glyph), tint, link, code));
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

    /// <summary>Fills <see cref="_lines"/>. Widths are in units of the font size.</summary>
    private void Break(float width, bool splitsWords)
    {
        _lines.Clear();
        for (var start = 0; start <= _letters.Count;)
        {
            _lines.Add(NextLine(start, width, splitsWords, out start));
        }
    }

    /// <param name="next">Where the following line begins; beyond the end of the text after the last line.</param>
    private Line NextLine(int start, float width, bool splitsWords, out int next)
    {
        var letters = CollectionsMarshal.AsSpan(_letters);

        // Blanks at the end of a line advance the pen, but don't count for its width.
        var (pen, inked) = (0f, 0f);
        Line? atLastBreak = null;
        var i = start;
        for (; i < letters.Length && letters[i].Code != '\n'; i++)
        {
            pen += letters[i].Advance;
            if (letters[i].Code is ' ' or '\t')
            {
                atLastBreak = new Line(start, i + 1, inked);
                continue;
            }

            var upToHere = new Line(start, i, inked);
            if (i > start && MayBreakBefore(letters[i].Code))
            {
                atLastBreak = upToHere;
            }

            if (i > start && pen > width + 0.001f && (atLastBreak is not null || splitsWords))
            {
                var line = atLastBreak ?? upToHere;
                next = line.End;
                return line;
            }

            inked = pen;
        }

        next = i + 1;
        return new Line(start, i, inked);
    }

    /// <summary>
    /// The lines of a paragraph are about equally long, none ends with a lonely word, and one of two lines breaks behind a sentence or a
    /// comma, if it can.
    /// </summary>
    private void EvenLines(float width)
    {
        for (var first = 0; first < _lines.Count;)
        {
            // After a line break, a letter lies between two lines.
            var end = first + 1;
            while (end < _lines.Count && _lines[end].Start == _lines[end - 1].End)
            {
                end++;
            }

            if (end - first > 2)
            {
                var narrowest = Narrow(first, end, width);
                (_lines[end - 2], _lines[end - 1]) = Even(_lines[end - 2], _lines[end - 1], narrowest, isWholeParagraph: false);
            }
            else if (end - first == 2)
            {
                (_lines[first], _lines[first + 1]) = Even(_lines[first], _lines[first + 1], width, isWholeParagraph: true);
                if (PauseBefore(_lines[first].End - 1) == 0)
                {
                    Narrow(first, end, width);
                }
            }

            first = end;
        }
    }

    /// <summary>Breaks these lines at the smallest width at which they stay as many, and returns it.</summary>
    private float Narrow(int first, int end, float width)
    {
        // Words that are split already stay as they are.
        if (!BreakAgain(width, isTrial: true))
        {
            return width;
        }

        var (low, high) = (width / 2, width);
        for (var i = 0; i < ShrinkSteps; i++)
        {
            var middle = (low + high) / 2;
            (low, high) = BreakAgain(middle, isTrial: true) ? (low, middle) : (middle, high);
        }

        BreakAgain(high, isTrial: false);
        return high;

        bool BreakAgain(float narrow, bool isTrial)
        {
            var next = _lines[first].Start;
            for (var i = first; i < end; i++)
            {
                var line = NextLine(next, narrow, splitsWords: false, out next);
                if (line.Width > narrow + 0.001f)
                {
                    return false;
                }

                if (!isTrial)
                {
                    _lines[i] = line;
                }
            }

            return next > _lines[end - 1].End;
        }
    }

    private (Line First, Line Second) Even(Line first, Line second, float width, bool isWholeParagraph)
    {
        var letters = CollectionsMarshal.AsSpan(_letters);
        var (left, right) = (0f, second.Width);

        // A single word at the end gives way to a better balance.
        var fairShare = IsLonelyWord(second) ? MathF.Max(FairShare, Share(first.Width, second.Width)) : FairShare;
        foreach (ref readonly var letter in letters[first.Start..first.End])
        {
            left += letter.Advance;
        }

        var (best, bestScore) = ((first, second), Score(first.Width, second.Width, first.End - 1));
        for (var i = first.End - 1; i > first.Start && right <= width; i--)
        {
            left -= letters[i].Advance;
            if (letters[i].Code is ' ' or '\t' && Score(left, right, i) is var score && score > bestScore)
            {
                (best, bestScore) = ((new(first.Start, i + 1, left), new(i + 1, second.End, right)), score);
            }

            right += letters[i].Advance;
        }

        return best;

        float Score(float left, float right, int blank)
        {
            var share = Share(left, right);
            var pause = isWholeParagraph ? PauseBefore(blank) : 0;
            return share <= pause switch { 0 => fairShare, SentencePause => SentenceShare, _ => FairShare } ? share : 1 + pause;
        }
    }

    private static float Share(float left, float right) => MathF.Min(left, right) / MathF.Max(left, right);

    /// <summary>An amount may stand alone, and Chinese and Japanese know no blanks.</summary>
    private bool IsLonelyWord(Line line)
    {
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(_letters)[line.Start..line.End])
        {
            if (letter.Code is ' ' or (>= '0' and <= '9') || MayBreakBefore(letter.Code))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// <see cref="SentencePause"/> behind a sentence, 1 behind a part of one or before brackets that end the text. The dot of "Lv. 5" ends
    /// no sentence.
    /// </summary>
    private int PauseBefore(int blank) => _letters[Math.Max(blank - 1, 0)].Code switch
    {
        '.' or '!' or '?' when _letters[blank + 1].Code is not (>= '0' and <= '9') => SentencePause,
        ',' or ':' or ';' => 1,
        _ => _letters[blank + 1].Code is '(' && _letters[^1].Code is ')' ? 1 : 0,
    };

    /// <summary>Chinese and Japanese have no blanks and break anywhere but before punctuation. Korean words stay whole.</summary>
    private static bool MayBreakBefore(int code) =>
        code is >= FirstIdeograph and not ('、' or '。' or '，' or '！' or '？' or (>= '가' and <= '힣'));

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
