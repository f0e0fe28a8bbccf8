using System.Numerics;

namespace Brimoth.Engine;

public enum Movement
{
    Horizontal,
    Vertical,
    Free,
}

/// <summary>
/// A clipping panel whose content moves with the pointer, runs on after the release and springs back at its ends. Content
/// that fits does not move. Disabled, it still draws, but nobody scrolls it.
/// </summary>
public sealed class UIScrollView : UIPanel, IMoving
{
    /// <summary>The rate of the momentum's exponential decay, per second.</summary>
    private const float Damping = 9;
    private const float SpringStrength = 8;

    /// <summary>Design units a second; slower is at rest.</summary>
    private const float RestSpeed = 8;
    private const float WheelStep = 120;

    /// <summary>The rate at which the momentum follows the speed of a drag, per second.</summary>
    private const float SpeedSmoothing = 30;

    [NotCopied]
    private bool _isPressed;

    [NotCopied]
    private Vector2 _dragged;

    public Movement Movement { get; set; } = Movement.Vertical;

    /// <summary>Where the content begins, and where it lies when it fits.</summary>
    public Pivot ContentPivot { get; set; } = Pivot.Top;

    /// <summary>False where the wheel zooms.</summary>
    public bool ScrollsByWheel { get; set; } = true;

    [field: NotCopied]
    public bool IsDragging { get; private set; }

    /// <summary>Design units a second.</summary>
    [field: NotCopied]
    public Vector2 Momentum { get; set; }

    /// <summary>Runs when the content came to rest.</summary>
    public Action<UIScrollView>? Stopped { get; set; }

    /// <summary>Bounds of the visible content in the view's own space.</summary>
    public Rect ContentBounds => Node.Bounds(withSelf: false);

    /// <summary>False when the content fits.</summary>
    public bool CanMove => Overflow() != default;

    /// <summary>Shows the beginning of the content.</summary>
    public void ResetPosition()
    {
        Momentum = default;
        Node.Get<Spring>()?.Enabled = false;
        if (ClipArea is not { } area || ContentBounds is not { Width: > 0, Height: > 0 } content)
        {
            return;
        }

        // Lists begin at the left and at the top, unless the content wants its middle or its other end there.
        var x = ContentPivot is Pivot.Top or Pivot.Bottom ? 0 : ContentPivot.FromLeft();
        var y = ContentPivot.FromBottom();
        MoveBy(Masked(new Vector2(
            area.X + (area.Width * x) - (content.X + (content.Width * x)),
            area.Y + (area.Height * y) - (content.Y + (content.Height * y)))));
    }

    /// <summary>Moves the content; the clip region stays where it is seen.</summary>
    public void MoveBy(Vector2 delta)
    {
        Node.Position += new Vector3(delta, 0);
        ClipOffset -= delta;
    }

    /// <summary>Ends a drag without letting the content run on.</summary>
    public void ReleasePress()
    {
        _isPressed = IsDragging = false;
        Momentum = default;
    }

    /// <summary>Pulls the content back inside; at once without spring.</summary>
    public void PullInside(bool spring)
    {
        var offset = Masked(OffsetInside(ContentBounds));
        if (offset == default)
        {
            return;
        }

        Momentum = default;
        if (spring)
        {
            Spring.Begin(Node, Node.Position + new Vector3(offset, 0), SpringStrength).Finished = _ => Stopped?.Invoke(this);
        }
        else
        {
            MoveBy(offset);
        }
    }

    internal void Press(bool pressed)
    {
        if (!Enabled || pressed == _isPressed)
        {
            return;
        }

        _isPressed = pressed;
        if (pressed)
        {
            Momentum = _dragged = default;
            Node.Get<Spring>()?.Enabled = false;
            return;
        }

        var wasDragging = IsDragging;
        IsDragging = false;
        if (wasDragging)
        {
            App.Motion.Add(this);
        }
    }

    internal void Drag(Vector2 delta)
    {
        var overflow = Overflow();
        if (!Enabled || !_isPressed || overflow == default)
        {
            return;
        }

        if (!IsDragging)
        {
            IsDragging = true;
            App.Motion.Add(this);
        }

        if (App.Cameras.For(Node.Layer) is { Lens: not null } camera
            && camera.ToLocal(Touch.Current.Position, Node) is { } to
            && camera.ToLocal(Touch.Current.Position - new Vector2(delta.X, -delta.Y), Node) is { } from)
        {
            // Under a zoomed camera the content still keeps to the pointer.
            delta = to - from;
        }

        delta = new Vector2(overflow.X > 0 ? delta.X : 0, overflow.Y > 0 ? delta.Y : 0);
        var beyond = OffsetInside(ContentBounds);
        delta *= new Vector2(beyond.X != 0 ? 0.5f : 1, beyond.Y != 0 ? 0.5f : 1);
        MoveBy(delta);
        _dragged += delta;
    }

    internal bool ScrollByWheel(float notches)
    {
        var overflow = Overflow();
        if (!Enabled || !ScrollsByWheel || overflow == default)
        {
            return false;
        }

        var step = notches * WheelStep;
        Momentum += (overflow.Y > 0 ? new Vector2(0, -step) : new Vector2(step, 0)) * Damping;
        App.Motion.Add(this);
        return true;
    }

    bool IMoving.Move()
    {
        var seconds = Time.RealDelta;
        if (seconds <= 0)
        {
            return true;
        }

        if (_isPressed)
        {
            // The speed of the last moments counts, not that of one frame.
            Momentum = Vector2.Lerp(Momentum, _dragged / seconds, 1 - MathF.Exp(-SpeedSmoothing * seconds));
            _dragged = default;
            return true;
        }

        if (Masked(OffsetInside(ContentBounds)) != default)
        {
            PullInside(spring: true);
            return false;
        }

        if (Momentum.Length() < RestSpeed)
        {
            Momentum = default;
            MoveBy(new Vector2(MathF.Round(Node.Position.X) - Node.Position.X, MathF.Round(Node.Position.Y) - Node.Position.Y));
            App.Guard(this, static c => ((UIScrollView)c).Stopped?.Invoke((UIScrollView)c));
            return false;
        }

        var left = MathF.Exp(-Damping * seconds);
        MoveBy(Momentum * ((1 - left) / Damping));
        Momentum *= left;
        return true;
    }

    private Vector2 Masked(Vector2 offset) =>
        new(Movement == Movement.Vertical ? 0 : offset.X, Movement == Movement.Horizontal ? 0 : offset.Y);

    /// <summary>How much of the content lies outside, on the axes on which the view moves.</summary>
    private Vector2 Overflow()
    {
        if (ClipArea is not { } area)
        {
            return default;
        }

        var content = ContentBounds;
        return Masked(new Vector2(MathF.Max(0, content.Width - area.Width), MathF.Max(0, content.Height - area.Height)));
    }
}
