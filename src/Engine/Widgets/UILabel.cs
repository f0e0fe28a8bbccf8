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
public class UILabel : UIWidget
{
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

    public string Text
    {
        get => _text;
        set => Set(ref _text, value ?? "");
    }

    public Font? Font
    {
        get => _font;
        set => Set(ref _font, value);
    }

    public int FontSize
    {
        get => _size;
        set => Set(ref _size, value);
    }

    public TextAlign Align
    {
        get => _align;
        set => Set(ref _align, value);
    }

    public TextFit Fit
    {
        get => _fit;
        set => Set(ref _fit, value);
    }

    public bool Markup
    {
        get => _markup;
        set => Set(ref _markup, value);
    }

    public Color Outline
    {
        get => _outline;
        set => Set(ref _outline, value);
    }

    public float OutlineWidth
    {
        get => _outlineWidth;
        set => Set(ref _outlineWidth, value);
    }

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
        set => Set(ref _spacing, value);
    }

    /// <summary>Makes a text safe to stand inside a text with markup.</summary>
    public static string Escape(string text) => text.Replace("[", "[[", StringComparison.Ordinal);
}
