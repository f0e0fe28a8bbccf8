using System.Buffers.Binary;
using System.Numerics;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Brimoth.Engine;

/// <summary>One face of a font: measures and outlines of its glyphs, in parts of the font size.</summary>
internal sealed unsafe class FontFace
{
    private const int DirectLookupLimit = 0x250;
    private const int MaxTables = 100;
    private static int _count;
    private readonly stbtt_fontinfo _info;
    private readonly float _unit;
    private readonly int[] _latinGlyphs = new int[DirectLookupLimit];
    private readonly Dictionary<int, int> _otherGlyphs = [];
    private readonly float[] _advances;

    /// <summary>A direct-mapped cache of kerning pairs.</summary>
    private readonly (uint Pair, float Value)[] _kerning = new (uint, float)[2048];

    /// <summary>A .ttf or .otf file, or the face at that offset of a .ttc file.</summary>
    public FontFace(byte[] file, int offset = 0)
        : this(CreateFont(file, offset))
    {
    }

    /// <summary>A face that is read where it lies. The memory must outlive it.</summary>
    public FontFace(byte* file, int offset)
        : this(new stbtt_fontinfo() is var info && stbtt_InitFont(info, file, offset) != 0 ? info : null)
    {
    }

    private FontFace(stbtt_fontinfo? info)
    {
        _info = info ?? throw new InvalidDataException("not a font");
        _unit = stbtt_ScaleForMappingEmToPixels(_info, 1);
        int ascent, descent, gap;
        stbtt_GetFontVMetrics(_info, &ascent, &descent, &gap);
        LineHeight = (ascent - descent + gap) * _unit;
        int x0, y0, x1, y1;
        CapHeight = stbtt_GetGlyphBox(_info, Glyph('H'), &x0, &y0, &x1, &y1) != 0 ? y1 * _unit : 0.7f;
        _advances = new float[_info.numGlyphs];
        Array.Fill(_advances, float.NaN);
        Id = Interlocked.Increment(ref _count);
    }

    public int Id { get; }

    public float LineHeight { get; }

    public float CapHeight { get; }

    /// <summary>0 when the face has no such letter.</summary>
    public int Glyph(int codepoint)
    {
        if (codepoint < DirectLookupLimit)
        {
            // Stored plus one, so that 0 means "not cached".
            var known = _latinGlyphs[codepoint];
            return (known > 0 ? known : _latinGlyphs[codepoint] = stbtt_FindGlyphIndex(_info, codepoint) + 1) - 1;
        }

        return _otherGlyphs.TryGetValue(codepoint, out var glyph)
            ? glyph
            : _otherGlyphs[codepoint] = stbtt_FindGlyphIndex(_info, codepoint);
    }

    public float Advance(int glyph)
    {
        if ((uint)glyph >= (uint)_advances.Length)
        {
            return 0;
        }

        if (float.IsNaN(_advances[glyph]))
        {
            int advance, bearing;
            stbtt_GetGlyphHMetrics(_info, glyph, &advance, &bearing);
            _advances[glyph] = advance * _unit;
        }

        return _advances[glyph];
    }

    /// <summary>The adjustment of the advance between two glyphs.</summary>
    public float Kerning(int left, int right)
    {
        // The pair 0 marks an empty slot: two missing glyphs have no kerning anyway.
        var pair = ((uint)left << 16) | (uint)right;
        ref var known = ref _kerning[((uint)(left * 31) + (uint)right) % 2048];
        if (known.Pair != pair)
        {
            known = (pair, stbtt_GetGlyphKernAdvance(_info, left, right) * _unit);
        }

        return known.Value;
    }

    /// <summary>The outline as line segments for a size in pixels, x right and y down from the glyph's origin.</summary>
    public List<(Vector2 From, Vector2 To)> Outline(int glyph, float pixels)
    {
        var segments = new List<(Vector2, Vector2)>();
        stbtt_vertex* shape;
        var count = stbtt_GetGlyphShape(_info, glyph, &shape);
        var scale = new Vector2(_unit, -_unit) * pixels;
        Vector2 at = default, start = default;
        for (var i = 0; i < count; i++)
        {
            ref var v = ref shape[i];
            var to = new Vector2(v.x, v.y) * scale;
            var a = new Vector2(v.cx, v.cy) * scale;
            var b = new Vector2(v.cx1, v.cy1) * scale;
            switch (v.type)
            {
                case STBTT_vmove:
                    Line(start);
                    start = at = to;
                    break;
                case STBTT_vline:
                    Line(to);
                    break;
                case STBTT_vcurve:
                    var from = at;
                    for (int s = 1, steps = Steps((a - at).Length() + (to - a).Length()); s <= steps; s++)
                    {
                        var t = s / (float)steps;
                        Line(Vector2.Lerp(Vector2.Lerp(from, a, t), Vector2.Lerp(a, to, t), t));
                    }

                    break;
                case STBTT_vcubic:
                    from = at;
                    for (int s = 1, steps = Steps((a - at).Length() + (b - a).Length() + (to - b).Length()); s <= steps; s++)
                    {
                        var t = s / (float)steps;
                        var ab = Vector2.Lerp(a, b, t);
                        Line(Vector2.Lerp(
                            Vector2.Lerp(Vector2.Lerp(from, a, t), ab, t), Vector2.Lerp(ab, Vector2.Lerp(b, to, t), t), t));
                    }

                    break;
            }
        }

        Line(start);
        stbtt_FreeShape(_info, shape);
        return segments;

        void Line(Vector2 to)
        {
            if (to != at)
            {
                segments.Add((at, to));
                at = to;
            }
        }

        static int Steps(float length) => Math.Clamp((int)(length / 3), 2, 16);
    }

    /// <summary>Coverage of the inner area, written into a bitmap whose origin lies at <paramref name="origin"/>.</summary>
    public void Rasterise(int glyph, float pixels, Vector2 origin, byte[] target, int width, int height)
    {
        int x0, y0, x1, y1;
        var scale = _unit * pixels;
        var whole = new Vector2(MathF.Floor(origin.X), MathF.Floor(origin.Y));
        var part = origin - whole;
        stbtt_GetGlyphBitmapBoxSubpixel(_info, glyph, scale, scale, part.X, part.Y, &x0, &y0, &x1, &y1);
        var (left, top) = (x0 + (int)whole.X, y0 + (int)whole.Y);
        if (x1 <= x0 || y1 <= y0 || left < 0 || top < 0 || left + x1 - x0 > width || top + y1 - y0 > height)
        {
            return;
        }

        fixed (byte* to = target)
        {
            stbtt_MakeGlyphBitmapSubpixel(
                _info, to + (top * width) + left, x1 - x0, y1 - y0, width, scale, scale, part.X, part.Y, glyph);
        }
    }

    // ---- Files with several faces

    /// <summary>The names of all faces in a .ttf, .otf or .ttc file.</summary>
    public static List<(int Offset, string Name)> Faces(ReadOnlySpan<byte> file)
    {
        var faces = new List<(int, string)>();
        if (file.Length < 12)
        {
            return faces;
        }

        if (!file.StartsWith("ttcf"u8))
        {
            faces.Add((0, FaceName(file, 0)));
            return faces;
        }

        var count = Math.Min(Int(file, 8), MaxTables);
        for (var i = 0; i < count; i++)
        {
            var offset = Int(file, 12 + (i * 4));
            faces.Add((offset, FaceName(file, offset)));
        }

        return faces;
    }

    private static List<(string Tag, int Offset, int Length)> Tables(ReadOnlySpan<byte> file, int offset)
    {
        var tables = new List<(string, int, int)>();
        var count = Math.Min((int)BinaryPrimitives.ReadUInt16BigEndian(file[(offset + 4)..]), MaxTables);
        for (var i = 0; i < count; i++)
        {
            var record = offset + 12 + (i * 16);
            tables.Add((System.Text.Encoding.ASCII.GetString(file.Slice(record, 4)), Int(file, record + 8), Int(file, record + 12)));
        }

        return tables;
    }

    /// <summary>Entry 4, the full name, else entry 1, the family, of the "name" table.</summary>
    private static string FaceName(ReadOnlySpan<byte> file, int offset)
    {
        var table = Tables(file, offset).Find(t => t.Tag == "name").Offset;
        if (table == 0)
        {
            return "";
        }

        var name = "";
        var count = BinaryPrimitives.ReadUInt16BigEndian(file[(table + 2)..]);
        var texts = table + BinaryPrimitives.ReadUInt16BigEndian(file[(table + 4)..]);
        for (var i = 0; i < count; i++)
        {
            var record = file.Slice(table + 6 + (i * 12), 12);
            var platform = BinaryPrimitives.ReadUInt16BigEndian(record);
            var id = BinaryPrimitives.ReadUInt16BigEndian(record[6..]);
            if (platform is 0 or 3 && (id == 4 || (id == 1 && name.Length == 0)))
            {
                var length = BinaryPrimitives.ReadUInt16BigEndian(record[8..]);
                name = System.Text.Encoding.BigEndianUnicode.GetString(
                    file.Slice(texts + BinaryPrimitives.ReadUInt16BigEndian(record[10..]), length));
                if (id == 4)
                {
                    break;
                }
            }
        }

        return name;
    }

    private static int Int(ReadOnlySpan<byte> file, int at) => BinaryPrimitives.ReadInt32BigEndian(file[at..]);
}
