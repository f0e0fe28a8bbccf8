using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Something with a size that is drawn. Setting an equal value costs nothing; every size is right at once.</summary>
public abstract class UIWidget : Component
{
    private int _width = 100;
    private int _height = 100;
    private int _depth;
    private Pivot _pivot = Pivot.Center;
    private Color _color = Color.White;

    [ThreadStatic]
    private static Quads? _scratch;

    [NotCopied]
    private PlainQuad _plain;

    [NotCopied]
    private Quads? _quads;

    [NotCopied]
    private bool _isBuilt;

    public virtual int Width
    {
        get => _width;
        set => SetSize(ref _width, Math.Max(0, value));
    }

    public virtual int Height
    {
        get => _height;
        set => SetSize(ref _height, Math.Max(0, value));
    }

    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth != value)
            {
                _depth = value;
                PanelDrawing?.Reorder();
            }
        }
    }

    public Pivot Pivot
    {
        get => _pivot;
        set => SetSize(ref _pivot, value);
    }

    public Color Color
    {
        get => _color;
        set
        {
            if (_color != value)
            {
                // The widgets below fade along; a widget that appears or goes changes the batches.
                if (_color.A != value.A && Node is { ChildCount: > 0, App: { } app })
                {
                    app.Painter.StructureChanged();
                }

                _color = value;
                LookChanged();
            }
        }
    }

    /// <summary>0 is not drawn and has no draw number; 1/255 keeps its place in the order. Widgets below fade along.</summary>
    public float Alpha
    {
        get => _color.A;
        set => Color = _color.WithAlpha(value);
    }

    /// <summary>The number of this widget's batch in the one draw order, from 3000 up; null while it is not drawn.</summary>
    public int? DrawNumber => PanelDrawing is { } panel && Batch >= 0 ? panel.FirstNumber + Batch : null;

    /// <summary>The rectangle in the node's own space: x, y of the lower left corner, width, height.</summary>
    public Rect LocalRect
    {
        get
        {
            var (width, height) = (Width, Height);
            return new Rect(-width * _pivot.FromLeft(), -height * _pivot.FromBottom(), width, height);
        }
    }

    /// <summary>Lower left, upper left, upper right, lower right in world space.</summary>
    public Vector3[] WorldCorners
    {
        get
        {
            var r = LocalRect;
            return
            [
                Node.ToWorld(new(r.X, r.Y, 0)), Node.ToWorld(new(r.X, r.Bottom, 0)),
                Node.ToWorld(new(r.Right, r.Bottom, 0)), Node.ToWorld(new(r.Right, r.Y, 0)),
            ];
        }
    }

    /// <summary>The panel that draws this widget now.</summary>
    [field: NotCopied]
    internal PanelDrawing? PanelDrawing { get; set; }

    /// <summary>Index in the panel; -1 while not drawn.</summary>
    [field: NotCopied]
    internal int Batch { get; set; } = -1;

    /// <summary>What the widgets and panels above leave of its opacity.</summary>
    [field: NotCopied]
    internal float AlphaAbove { get; set; } = 1;

    /// <summary>Neighbours with the same source are one batch, however textures are packed. Null joins the batch before it.</summary>
    internal abstract object? Source { get; }

    /// <summary>Texts stay on whole pixels while they are neither turned nor scaled.</summary>
    internal virtual bool SnapsToPixels => false;

    /// <summary><see cref="Source"/> when the batches were formed.</summary>
    [field: NotCopied]
    internal object? BatchSource { get; set; }

    /// <summary>The widget's quads in the node's own space: a plain one, or else several.</summary>
    internal ref readonly PlainQuad Plain(out Quads? others)
    {
        if (!_isBuilt)
        {
            _isBuilt = true;
            Rebuild();
        }

        others = _quads;
        return ref _plain;
    }

    private void Rebuild()
    {
        var quads = _quads ?? (_scratch ??= new Quads());
        quads.Clear();
        try
        {
            Build(quads);
        }
        catch (Exception e)
        {
            // One broken widget must not stop the frame from being drawn.
            Node.App?.Log.Error($"{Node}: {GetType().Name} can't be drawn.", e);
            quads.Clear();
            PictureQuads.AddMissing(quads, new Rect(-50, -50, 100, 100), 1);
        }

        _plain = quads.Count == 1 && !SnapsToPixels && quads.Vertices is [var a, var b, var c, var d]
            && a.Color == b.Color && a.Color == c.Color && a.Color == d.Color && d.Position != c.Position
            ? new PlainQuad(quads.Runs[0].Texture, a.Position, d.Position, a.Uv, d.Uv, a.Color)
            : default;
        if (quads == _scratch && _plain.Texture is null && quads.Count > 0)
        {
            // Several quads are worth an object of their own.
            _quads = quads;
            _scratch = null;
        }
    }

    /// <summary>Makes the quads in the node's own space, with the widget's own colour and alpha.</summary>
    internal abstract void Build(Quads quads);

    /// <summary>Stores a value that changes the look; nothing happens when it is there already.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            LookChanged();
        }
    }

    protected void LookChanged()
    {
        _isBuilt = false;
        PanelDrawing?.Touch(this);
    }

    protected virtual void SizeChanged() => LookChanged();

    internal void Invalidate() => LookChanged();

    private void SetSize<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            SizeChanged();
        }
    }
}
