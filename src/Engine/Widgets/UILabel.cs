using System.Numerics;

namespace Brimoth.Engine;

public enum TextAlign
{
    Left, Center, Right,
}

public enum TextFit
{
    /// <summary>Long text gets smaller until it fits the widget.</summary>
    Shrink,
    Clip,

    /// <summary>The widget takes the size of its text.</summary>
    Resize,

    /// <summary>Lines break at the width; the height follows.</summary>
    Grow,
}

/// <summary>
/// A text. Markup: [RRGGBB] to [-] colours, [url=X] to [/url] makes a link, [[ prints a bracket. Switch it off for
/// whatever players typed, or escape that part.
/// </summary>
public sealed class UILabel : UIWidget
{
    private const float OutlinePerFontSize = 0.083f;

    private string _text = "";
    private Font? _font;
    private int _size = 24;
    private TextAlign _align = TextAlign.Center;
    private TextFit _fit;
    private bool _markup = true;
    private Color _outline = Color.Clear;
    private float _outlineWidth;
    private Color? _top;
    private Color? _bottom;
    private int _spacing;

    [NotCopied]
    private TextLayout? _layout;

    [NotCopied]
    private bool _isArranged;

    [NotCopied]
    private int _generation;

    public string Text
    {
        get => _text;
        set => SetLayout(ref _text, value ?? "");
    }

    /// <summary>The game's own one unless set.</summary>
    public Font? Font
    {
        get => _font;
        set => SetLayout(ref _font, value);
    }

    public int FontSize
    {
        get => _size;
        set => SetLayout(ref _size, value);
    }

    public TextAlign Align
    {
        get => _align;
        set => SetLayout(ref _align, value);
    }

    public TextFit Fit
    {
        get => _fit;
        set => SetLayout(ref _fit, value);
    }

    public bool Markup
    {
        get => _markup;
        set => SetLayout(ref _markup, value);
    }

    /// <summary>Drawn around the letters unless it is clear.</summary>
    public Color Outline
    {
        get => _outline;
        set => Set(ref _outline, value);
    }

    /// <summary>How far the outline stands out. 0 takes what suits the font size.</summary>
    public float OutlineWidth
    {
        get => _outlineWidth;
        set => Set(ref _outlineWidth, value);
    }

    /// <summary>With <see cref="BottomColor"/> a vertical gradient over the colours of the letters.</summary>
    public Color? TopColor
    {
        get => _top;
        set => Set(ref _top, value);
    }

    public Color? BottomColor
    {
        get => _bottom;
        set => Set(ref _bottom, value);
    }

    /// <summary>Extra units between lines.</summary>
    public int LineSpacing
    {
        get => _spacing;
        set => SetLayout(ref _spacing, value);
    }

    /// <summary>With <see cref="TextFit.Resize"/> that of the text.</summary>
    public override int Width
    {
        get => _fit == TextFit.Resize ? (int)MathF.Ceiling(Layout.Width - 0.01f) : base.Width;
        set => base.Width = value;
    }

    /// <summary>With <see cref="TextFit.Resize"/> and <see cref="TextFit.Grow"/> that of the text.</summary>
    public override int Height
    {
        get => _fit is TextFit.Resize or TextFit.Grow ? (int)MathF.Ceiling(Layout.Height - 0.01f) : base.Height;
        set => base.Height = value;
    }

    /// <summary>The size of the text itself, as it stands after fitting.</summary>
    public Vector2 TextSize => new(Layout.Width, Layout.Height);

    internal override object? Source => _text.Length > 0 ? ActualFont : null;

    internal override bool SnapsToPixels => true;

    private Font? ActualFont => _font ?? Running?.DefaultFont;

    /// <summary>Texts of a stored template are measured for the game that will show them.</summary>
    private App? Running => Node?.App ?? (App.IsRunning ? App.Current : null);

    internal TextLayout Layout
    {
        get
        {
            var generation = Running?.Glyphs.Generation ?? 0;
            if (!_isArranged || _generation != generation)
            {
                _isArranged = true;
                _generation = generation;
                _layout ??= new TextLayout();
                _layout.Arrange(this, ActualFont, base.Width, base.Height);
            }

            return _layout!;
        }
    }

    /// <summary>The address of the link at a point in world space; null when there is none.</summary>
    public string? LinkAt(Vector3 world)
    {
        var corner = Corner();
        var local = Node.ToLocal(world);
        var point = new Vector2(local.X - corner.X, corner.Y - local.Y);
        foreach (var link in Layout.Links)
        {
            if (link.Area.Contains(point))
            {
                return link.Address;
            }
        }

        return null;
    }

    /// <summary>Makes a text safe to stand inside a text with markup.</summary>
    public static string Escape(string text) => text.Replace("[", "[[", StringComparison.Ordinal);

    /// <summary>What the capitals of each line cover, in the node's own space.</summary>
    internal IEnumerable<Rect> LineAreas()
    {
        var (corner, size) = (Corner(), Layout.FontSize);
        return from line in Layout.Glyphs.ToArray().GroupBy(glyph => glyph.Y)
               let left = line.First().X
               let right = line.Max(glyph => glyph.X + (glyph.Face.Advance(glyph.Glyph) * size))
               select new Rect(corner.X + left, corner.Y - line.Key, right - left, Layout.CapHeight * size);
    }

    internal override void Build(Quads quads)
    {
        // All outlines lie below all letters, so that none cuts into its neighbour.
        if (_outline.A > 0)
        {
            AddOutlines(quads, Running!, Layout);
        }

        AddLetters(quads, Running!, Layout);
    }

    protected override void SizeChanged()
    {
        _isArranged = false;
        base.SizeChanged();
    }

    private void AddOutlines(Quads quads, App app, TextLayout layout)
    {
        var (corner, scale) = (Corner(), app.PixelScale);
        var width = (_outlineWidth > 0 ? _outlineWidth : 1 + (_size * OutlinePerFontSize)) * layout.FontSize / _size;
        var color = _outline.WithAlpha(_outline.A * Alpha).Pack();
        var outlines = app.Glyphs.For(layout.FontSize * scale, width * scale);
        foreach (ref readonly var glyph in layout.Glyphs)
        {
            AddGlyph(quads, outlines, glyph, corner, scale, color);
        }
    }

    private void AddLetters(Quads quads, App app, TextLayout layout)
    {
        var (corner, scale) = (Corner(), app.PixelScale);
        var ownColor = Color.Pack();
        var hasGradient = _top is not null || _bottom is not null;
        var letters = app.Glyphs.For(layout.FontSize * scale, outline: 0);
        foreach (ref readonly var glyph in layout.Glyphs)
        {
            if (AddGlyph(quads, letters, glyph, corner, scale, glyph.Tint > 0 ? ColorOf(glyph).Pack() : ownColor) && hasGradient)
            {
                Shade(quads, glyph, corner.Y - glyph.Y, layout.CapHeight * layout.FontSize);
            }
        }
    }

    private static bool AddGlyph(
        Quads quads, in GlyphPages.GlyphSize glyphs, in PlacedGlyph glyph, Vector2 corner, float scale, uint color)
    {
        // Whole pixels from the node's origin, which itself is drawn on one.
        var x = (corner.X + glyph.X) * scale;
        var y = MathF.Round((glyph.Y - corner.Y) * scale);
        if (glyphs.Get(glyph.Face, glyph.Glyph, ref x) is { } image)
        {
            var toUnits = new Vector2(1, -1) / scale;
            var from = (new Vector2(x, y) + image.Offset) * toUnits;
            quads.Add(image.Page, from, from + (image.Size * toUnits), image.UvFrom, image.UvTo, color, color);
            return true;
        }

        return false;
    }

    private Color ColorOf(in PlacedGlyph glyph) =>
        glyph.Tint > 0 ? Layout.Tint(glyph.Tint) * Color.White.WithAlpha(Alpha) : Color;

    /// <summary>The gradient runs from the top of capitals to the baseline.</summary>
    private void Shade(Quads quads, in PlacedGlyph glyph, float baseline, float capHeight)
    {
        var color = ColorOf(glyph);
        foreach (ref var vertex in quads.LastAdded)
        {
            var t = Math.Clamp((baseline + capHeight - vertex.Position.Y) / capHeight, -0.4f, 1.4f);
            vertex = vertex with { Color = (color * Color.Lerp(_top ?? Color.White, _bottom ?? Color.White, t)).Pack() };
        }
    }

    /// <summary>The upper left corner of the text in the node's own space; a text in a larger widget keeps to its pivot.</summary>
    private Vector2 Corner()
    {
        var area = LocalRect;
        var rest = area.Height - Layout.Height;
        return new Vector2(area.X, area.Bottom - (rest * Pivot.FromTop()));
    }

    private void SetLayout<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            _isArranged = false;
            LookChanged();
        }
    }
}
