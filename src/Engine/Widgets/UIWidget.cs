using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Where a widget's own origin lies in its rectangle.</summary>
public enum Pivot
{
    TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
}

/// <summary>Something with a size that is drawn. Setting an equal value costs nothing; every size is right at once.</summary>
public abstract class UIWidget : Component
{
    private int _width = 100;
    private int _height = 100;
    private int _depth;
    private Pivot _pivot = Pivot.Center;
    private Color _color = Color.White;

    public virtual int Width
    {
        get => _width;
        set => Set(ref _width, value);
    }

    public virtual int Height
    {
        get => _height;
        set => Set(ref _height, value);
    }

    public int Depth
    {
        get => _depth;
        set => Set(ref _depth, value);
    }

    public Pivot Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    public Color Color
    {
        get => _color;
        set => Set(ref _color, value);
    }

    /// <summary>0 is not drawn and has no draw number; 1/255 keeps its place in the order.</summary>
    public float Alpha
    {
        get => _color.A;
        set => Color = _color.WithAlpha(value);
    }

    /// <summary>The number of this widget's batch in the one draw order, from 3000 up; null while it is not drawn.</summary>
    public int? DrawNumber { get; internal set; }

    /// <summary>The rectangle in the node's own space: x, y of the lower left corner, width, height.</summary>
    public Rect LocalRect
    {
        get
        {
            var x = _pivot switch
            {
                Pivot.TopLeft or Pivot.Left or Pivot.BottomLeft => 0f,
                Pivot.TopRight or Pivot.Right or Pivot.BottomRight => 1f,
                _ => 0.5f,
            };
            var y = _pivot switch
            {
                Pivot.BottomLeft or Pivot.Bottom or Pivot.BottomRight => 0f,
                Pivot.TopLeft or Pivot.Top or Pivot.TopRight => 1f,
                _ => 0.5f,
            };
            return new Rect(-x * Width, -y * Height, Width, Height);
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

    /// <summary>Stores a value that changes the look; nothing happens when it is there already.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            LookChanged();
        }
    }

    protected virtual void LookChanged() => Node?.App?.Changed(Node);
}
