using System.Numerics;

namespace Brimoth.Engine;

public enum Movement
{
    Horizontal,
    Vertical,
    Free,
}

/// <summary>A clipping panel whose content moves with the pointer, runs on after the release and springs back at its ends.</summary>
public class UIScrollView : UIPanel
{
    public Movement Movement { get; set; } = Movement.Vertical;

    public Pivot ContentPivot { get; set; } = Pivot.Top;

    public bool IsDragging { get; protected set; }

    public Vector2 Momentum { get; set; }

    /// <summary>Runs when the content came to rest.</summary>
    public Action<UIScrollView>? Stopped { get; set; }

    /// <summary>Bounds of the visible content in the view's own space.</summary>
    public virtual Rect ContentBounds => default;

    public virtual void ResetPosition() { }

    public virtual void ScrollToEnd() { }

    public virtual void MoveBy(Vector2 delta) { }

    public virtual void ReleasePress() { }

    /// <summary>Pulls the content back inside; at once without spring.</summary>
    public virtual void PullInside(bool spring) { }
}
