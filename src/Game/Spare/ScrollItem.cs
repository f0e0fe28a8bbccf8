using System.Numerics;

namespace Brimoth;

/// <summary>
/// A large picture that the player drags about in a clipped window. It glides on after the release and comes back when
/// it was pulled beyond the window's edge.
/// </summary>
public class ScrollItem : Component
{
    private const float Damping = 9;
    private const float SpringStrength = 8;

    /// <summary>How far a speed of one unit in a 60th of a second carries until it is gone.</summary>
    private const float GlideOfSpeed = 60 / Damping;

    /// <summary>How fast a turn of the wheel is worked off.</summary>
    private const float WheelStrength = 20;

    private const float Rest = 1e-4f;

    /// <summary>What moves; the component's own node unless set.</summary>
    public Node? target;
    public UIPanel? panelRegion;

    /// <summary>Keeps the content inside the panel.</summary>
    public bool restrictWithinPanel;

    /// <summary>Its rectangle is the content; else all that can be seen of the target.</summary>
    public UIWidget? contentRect;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;
    public float momentumAmount = 35;

    /// <summary>How much of a drag counts on each axis.</summary>
    public Vector3 dragMovement = new(1, 1, 0);

    /// <summary>What a notch of the wheel moves, on each axis.</summary>
    public Vector3 scrollMomentum;

    private PinchZoomScrollItem? _pinchZoom;

    [NotCopied]
    private Vector3 _momentum;

    [NotCopied]
    private Vector3 _scroll;

    [NotCopied]
    private bool _pressed;

    public enum DragEffect
    {
        None,
        Momentum,
        MomentumAndSpring,
    }

    private Node Target => target ?? Node;

    private bool IsPinching => _pinchZoom is { } zoom && zoom.IsScaling();

    protected override void OnCreate()
    {
        _pinchZoom = Node.Get<PinchZoomScrollItem>();
        panelRegion ??= Target.Parent?.GetAbove<UIPanel>();
        restrictWithinPanel &= panelRegion is not null;
    }

    // Forwarded by the items on the picture; the engine calls the hooks below for presses on the node itself.

    public void Press(bool pressed)
    {
        if (IsPinching)
        {
            _pressed = false;
            return;
        }

        _pressed = pressed;
        if (pressed)
        {
            CancelMovement();
            CancelSpring();
        }
        else if (dragEffect == DragEffect.MomentumAndSpring && Constrain(isImmediate: false))
        {
            CancelMovement();
        }
    }

    public void Drag(Vector2 delta)
    {
        if (!_pressed || IsPinching)
        {
            return;
        }

        var offset = new Vector3(delta, 0) * dragMovement;
        if (dragEffect != DragEffect.None)
        {
            _momentum += offset * (0.01f * momentumAmount * 0.67f);
        }

        Target.Position = Moved(offset);
        if (dragEffect != DragEffect.MomentumAndSpring && Constrain(isImmediate: true))
        {
            CancelMovement();
        }
    }

    public void Scroll(float notches) => _scroll -= scrollMomentum * (notches * 0.05f);

    /// <summary>Content bounds in the panel's space.</summary>
    public Rect GetBounds()
    {
        var space = panelRegion?.Node ?? Target.Parent;
        if (contentRect is not { } widget)
        {
            return Target.Bounds(space);
        }

        var corners = Array.ConvertAll(widget.WorldCorners, c => space?.ToLocal(c) ?? c);
        var (x, y) = (corners.Min(c => c.X), corners.Min(c => c.Y));
        return new Rect(x, y, corners.Max(c => c.X) - x, corners.Max(c => c.Y) - y);
    }

    /// <summary>Moves the node and its clip region in opposite ways.</summary>
    public virtual void MoveRelative(Vector3 offset)
    {
        if (panelRegion is not null)
        {
            Node.Position += offset;
            panelRegion.ClipOffset -= new Vector2(offset.X, offset.Y);
        }
    }

    protected override void OnPress(bool pressed) => Press(pressed);

    protected override void OnDrag(Vector2 delta) => Drag(delta);

    protected override bool OnWheel(float notches)
    {
        Scroll(notches);
        return scrollMomentum != Vector3.Zero;
    }

    protected override void OnLateUpdate()
    {
        var step = Time.RealDelta;
        if (_scroll != Vector3.Zero)
        {
            var used = _scroll.Length() < Rest ? _scroll : _scroll * (1 - MathF.Exp(-WheelStrength * step));
            _scroll -= used;
            _momentum -= used / GlideOfSpeed;
        }

        if (_momentum.LengthSquared() < Rest * Rest)
        {
            return;
        }

        var kept = MathF.Exp(-Damping * step);
        if (!_pressed)
        {
            Target.Position = Moved(_momentum * (GlideOfSpeed * (1 - kept)));
            if (Constrain(dragEffect == DragEffect.None))
            {
                CancelMovement();
            }
        }

        _momentum *= kept;
        if (!_pressed && _momentum.Length() < Rest)
        {
            CancelMovement();
        }
    }

    /// <summary>Where the target lies after it moved so far on the screen, also inside something that is zoomed.</summary>
    private Vector3 Moved(Vector3 offset)
    {
        var place = Target.WorldPosition + (offset / Projection.DesignPerWorld);
        return Target.Parent?.ToLocal(place) ?? place;
    }

    /// <summary>Pulls the content back; false when it was inside already.</summary>
    private bool Constrain(bool isImmediate)
    {
        if (!restrictWithinPanel || panelRegion is not { ClipRegion: { } clip })
        {
            return false;
        }

        var middle = new Vector2(clip.X, clip.Y) + panelRegion.ClipOffset;
        var correction = Util.GetConstrainOffset(GetBounds(), middle, new Vector2(clip.Z, clip.W));
        if (correction.LengthSquared() < 0.01f)
        {
            return false;
        }

        var goal = Moved(new Vector3(correction, 0));
        if (isImmediate)
        {
            Target.Position = goal;
        }
        else
        {
            Spring.Begin(Target, goal, SpringStrength);
        }

        return true;
    }

    private void CancelMovement()
    {
        _momentum = _scroll = Vector3.Zero;
        var place = Target.Position;
        Target.Position = new Vector3(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z));
    }

    private void CancelSpring() => Target.Get<Spring>()?.Destroy();
}
