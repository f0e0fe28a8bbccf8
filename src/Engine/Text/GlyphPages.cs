using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>A rasterised glyph. Offset and size are pixels; the offset counts from the pen to the upper left corner.</summary>
internal sealed record GlyphImage(Texture Page, Vector2 Offset, Vector2 Size, Vector2 UvFrom, Vector2 UvTo);

/// <summary>Glyphs as white pictures on shared pages, made when a text first needs them.</summary>
internal sealed class GlyphPages(App app)
{
    private const int PageSize = 1024;
    private const int MaxPages = 12;
    private const int RecentCount = 4093;

    /// <summary>Small letters exist in steps of a quarter pixel, so that their distances stay even.</summary>
    private const float SubpixelSizeLimit = 36;

    private readonly Dictionary<ulong, GlyphImage?> _images = [];
    private readonly List<Page> _pages = [];

    /// <summary>The page that takes new glyphs; later ones are left from before and empty.</summary>
    private int _current;

    /// <summary>A direct-mapped cache in front of the dictionary.</summary>
    private readonly (ulong Key, GlyphImage? Image)[] _recent = new (ulong, GlyphImage?)[RecentCount];

    /// <summary>Rises when all glyphs were dropped or a font got more letters: texts then lay themselves out again.</summary>
    public int Generation { get; private set; }

    public void FontsChanged()
    {
        Generation++;
        app.Painter.InvalidateLabels();
    }

    /// <summary>Starts anew, for another pixel scale or when too many pages are full.</summary>
    public void Reset()
    {
        _images.Clear();
        Array.Clear(_recent);
        _pages.ForEach(static p => p.Clear());
        _current = 0;
        FontsChanged();
    }

    public void ResetWhenFull()
    {
        if (_current >= MaxPages)
        {
            Reset();
        }
    }

    /// <summary>The glyphs of one size; an outline grows them by so many pixels, with round corners.</summary>
    public GlyphSize For(float pixels, float outline) => new(
        this, (uint)Math.Clamp(MathF.Round(pixels * 2), 2, 2047), (uint)Math.Clamp(MathF.Round(outline * 4), 0, 255));

    /// <summary>What a text asks for at one size, letter by letter.</summary>
    internal readonly struct GlyphSize(GlyphPages pages, uint halfPixels, uint quarterOutline)
    {
        private readonly ulong _size = (halfPixels << 10) | (quarterOutline << 2);
        private readonly bool _isSmall = halfPixels < SubpixelSizeLimit * 2;

        /// <summary>
        /// The glyph for a pen at <paramref name="x"/> pixels, which becomes the whole pixel to draw at. Null for blanks.
        /// </summary>
        public GlyphImage? Get(FontFace face, int glyph, ref float x)
        {
            var phase = 0;
            if (_isSmall)
            {
                var quarters = (int)MathF.Floor((x * 4) + 0.5f);
                phase = quarters & 3;
                x = quarters >> 2;
            }
            else
            {
                x = MathF.Floor(x + 0.5f);
            }

            var key = ((ulong)face.Id << 40) | ((ulong)(uint)glyph << 22) | _size | (uint)phase;
            ref var recent = ref pages._recent[(uint)((key ^ (key >> 19)) % RecentCount)];
            if (recent.Key != key)
            {
                ref var image = ref CollectionsMarshal.GetValueRefOrAddDefault(pages._images, key, out var isKnown);
                if (!isKnown)
                {
                    image = pages.Make(face, glyph, halfPixels / 2f, quarterOutline / 4f, phase / 4f);
                }

                recent = (key, image);
            }

            return recent.Image;
        }
    }

    private GlyphImage? Make(FontFace face, int glyph, float pixels, float outline, float shift)
    {
        var segments = face.Outline(glyph, pixels);
        if (segments.Count == 0)
        {
            return null;
        }

        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var (from, to) in segments)
        {
            min = Vector2.Min(min, Vector2.Min(from, to));
            max = Vector2.Max(max, Vector2.Max(from, to));
        }

        var margin = MathF.Ceiling(outline) + 1;
        var corner = new Vector2(MathF.Floor(min.X + shift) - margin, MathF.Floor(min.Y) - margin);
        var width = (int)(MathF.Ceiling(max.X + shift) + margin - corner.X);
        var height = (int)(MathF.Ceiling(max.Y) + margin - corner.Y);
        if (width >= PageSize || height >= PageSize)
        {
            return null;
        }

        var origin = new Vector2(shift, 0) - corner;
        var coverage = new byte[width * height];
        face.Rasterise(glyph, pixels, origin, coverage, width, height);
        if (outline > 0)
        {
            Dilate(coverage, width, height, segments, origin, outline);
        }

        return Store(coverage, width, height, corner);
    }

    private GlyphImage Store(byte[] coverage, int width, int height, Vector2 offset)
    {
        var size = new Vector2(width, height);
        for (; ; _current++)
        {
            var page = PageAt(_current);
            if (page.Add(coverage, width, height) is { } at)
            {
                return new GlyphImage(page.Texture, offset, size, at / PageSize, (at + size) / PageSize);
            }
        }
    }

    private Page PageAt(int index)
    {
        if (index == _pages.Count)
        {
            _pages.Add(new Page($"glyphs {index}"));
        }

        return _pages[index];
    }

    /// <summary>Adds all pixels closer than <paramref name="radius"/> to the outline, their edge smoothed by the distance.</summary>
    private static void Dilate(
        byte[] coverage, int width, int height, List<(Vector2 From, Vector2 To)> segments, Vector2 origin, float radius)
    {
        var reach = radius + 1;
        var distances = new float[width * height];
        Array.Fill(distances, reach * reach);
        foreach (var (from, to) in segments)
        {
            var a = from + origin - new Vector2(0.5f);
            var direction = to - from;
            var scale = 1 / direction.LengthSquared();
            var x0 = Math.Max(0, (int)MathF.Floor(MathF.Min(a.X, a.X + direction.X) - reach));
            var x1 = Math.Min(width - 1, (int)MathF.Ceiling(MathF.Max(a.X, a.X + direction.X) + reach));
            var y0 = Math.Max(0, (int)MathF.Floor(MathF.Min(a.Y, a.Y + direction.Y) - reach));
            var y1 = Math.Min(height - 1, (int)MathF.Ceiling(MathF.Max(a.Y, a.Y + direction.Y) + reach));
            for (var y = y0; y <= y1; y++)
            {
                for (var x = x0; x <= x1; x++)
                {
                    var p = new Vector2(x, y) - a;
                    var rest = p - (direction * Math.Clamp(Vector2.Dot(p, direction) * scale, 0, 1));
                    ref var distance = ref distances[(y * width) + x];
                    distance = MathF.Min(distance, rest.LengthSquared());
                }
            }
        }

        for (var i = 0; i < coverage.Length; i++)
        {
            var edge = Math.Clamp(radius + 0.5f - MathF.Sqrt(distances[i]), 0, 1);
            coverage[i] = Math.Max(coverage[i], (byte)((edge * 255) + 0.5f));
        }
    }

    /// <summary>Glyphs side by side in rows of their height.</summary>
    private sealed class Page
    {
        private readonly byte[] _pixels = new byte[PageSize * PageSize * 4];
        private readonly List<(int Y, int Height, int X)> _rows = [];
        private int _bottom;

        public Page(string name) => Texture = new Texture(name, PageSize, PageSize, () => _pixels);

        public Texture Texture { get; }

        public void Clear()
        {
            Array.Clear(_pixels);
            _rows.Clear();
            _bottom = 0;
        }

        public Vector2? Add(byte[] coverage, int width, int height)
        {
            // A gap of one pixel keeps neighbours out of the smoothing. Rows are reused by glyphs little lower than they are.
            var row = _rows.FindIndex(r => r.Height >= height && r.Height <= height + 6 && r.X + width < PageSize);
            if (row < 0)
            {
                if (_bottom + height >= PageSize)
                {
                    return null;
                }

                row = _rows.Count;
                _rows.Add((_bottom, height, 0));
                _bottom += height + 1;
            }

            var (top, rowHeight, left) = _rows[row];
            _rows[row] = (top, rowHeight, left + width + 1);
            for (var y = 0; y < height; y++)
            {
                var to = (((top + y) * PageSize) + left) * 4;
                for (var x = 0; x < width; x++)
                {
                    _pixels.AsSpan(to + (x * 4), 4).Fill(coverage[(y * width) + x]);
                }
            }

            Texture.Replace(() => _pixels);
            return new Vector2(left, top);
        }
    }
}
