using System.Numerics;
using static StbTrueTypeSharp.StbTrueType;

namespace Brimoth.Engine;

/// <summary>One face of a font: measures and outlines of its glyphs, in parts of the font size.</summary>
internal sealed unsafe class FontFace
{
    private const int DirectLookupLimit = 0x250;
    private const int KerningCacheSize = 2048;
    private static int _count;
    private readonly stbtt_fontinfo _info;
    private readonly float _unit;
    private readonly int[] _latinGlyphs = new int[DirectLookupLimit];
    private readonly Dictionary<int, int> _otherGlyphs = [];
    private readonly float[] _advances;

    /// <summary>A direct-mapped cache of kerning pairs.</summary>
    private readonly (uint Pair, float Value)[] _kerning = new (uint, float)[KerningCacheSize];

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
        ref var known = ref _kerning[((uint)(left * 31) + (uint)right) % KerningCacheSize];
        if (known.Pair != pair)
        {
            known = (pair, stbtt_GetGlyphKernAdvance(_info, left, right) * _unit);
        }

        return known.Value;
    }

    /// <summary>The outline as line segments for a size in pixels, x right and y down from the glyph's origin.</summary>
    public List<(Vector2 From, Vector2 To)> Outline(int glyph, float pixels)
    {
        var outline = new GlyphOutline();
        var scale = new Vector2(_unit, -_unit) * pixels;
        stbtt_vertex* shape;
        var count = stbtt_GetGlyphShape(_info, glyph, &shape);
        foreach (var vertex in new ReadOnlySpan<stbtt_vertex>(shape, count))
        {
            var to = new Vector2(vertex.x, vertex.y) * scale;
            var control = new Vector2(vertex.cx, vertex.cy) * scale;
            switch (vertex.type)
            {
                case STBTT_vmove:
                    outline.MoveTo(to);
                    break;
                case STBTT_vline:
                    outline.LineTo(to);
                    break;
                case STBTT_vcurve:
                    outline.CurveTo(control, to);
                    break;
                case STBTT_vcubic:
                    outline.CurveTo(control, new Vector2(vertex.cx1, vertex.cy1) * scale, to);
                    break;
            }
        }

        stbtt_FreeShape(_info, shape);
        outline.Close();
        return outline.Segments;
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
}
