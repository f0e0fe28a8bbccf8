using System.Numerics;

namespace Brimoth.Engine;

/// <summary>An area that takes presses: centre and size in the node's own space. Without size it follows the widget.</summary>
public sealed class Collider : Component
{
    [NotCopied]
    private Input? _input;

    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; }

    /// <summary>In real seconds, as all times of a press.</summary>
    internal double EnabledAt { get; private set; }

    /// <summary>When its node began to mean something else.</summary>
    internal double RenewedAt { get; private set; }

    /// <summary>The area in the node's own space; empty with neither a size nor a widget.</summary>
    public Rect LocalRect => Size.X != 0 || Size.Y != 0
        ? new(Center.X - (Size.X / 2), Center.Y - (Size.Y / 2), Size.X, Size.Y)
        : Node.Get<UIWidget>()?.LocalRect ?? default;

    /// <summary>There is no place beside it.</summary>
    internal bool CoversFrame => LocalRect is { Width: >= Projection.Width, Height: >= Projection.Height };

    /// <summary>That of the node's widget, else the lowest one below.</summary>
    internal int Depth => Node.Get<UIWidget>()?.Depth ?? LowestDepthBelow(Node) ?? 0;

    protected internal override void OnEnable()
    {
        (_input = App.Input).Colliders.Add(this);
        EnabledAt = App.Time.RealNow;
    }

    /// <summary>Its button means something else from now on: for presses it is another one, which has just come up.</summary>
    public void Renew() => RenewedAt = EnabledAt = App.Time.RealNow;

    /// <summary>Uses the kept input: a destroyed component can no longer reach the app.</summary>
    protected internal override void OnDisable() => _input?.Colliders.Remove(this);

    /// <summary>True when this place of the frame lies on the area, seen by a camera and inside all clip regions above.</summary>
    internal bool IsAt(Vector2 position, Cameras cameras)
    {
        var layer = Node.Layer;
        var camera = cameras.For(layer);
        if (!cameras.Sees(layer) || camera.ToLocal(position, Node) is not { } point || !Covers(point))
        {
            return false;
        }

        for (var node = Node; node is not null; node = node.Parent)
        {
            if (node.HasDrawable && node.Get<UIPanel>() is { ClipRegion: not null } panel && !panel.Shows(position, camera))
            {
                return false;
            }
        }

        return true;
    }

    private bool Covers(Vector2 point) => Size.X != 0 || Size.Y != 0
        ? MathF.Abs(point.X - Center.X) <= Size.X / 2 && MathF.Abs(point.Y - Center.Y) <= Size.Y / 2
        : Node.Get<UIWidget>()?.LocalRect.Contains(point) == true;

    private static int? LowestDepthBelow(Node node)
    {
        int? lowest = null;
        foreach (var child in node.ChildList)
        {
            lowest = Lower(lowest, Lower(child.Get<UIWidget>()?.Depth, LowestDepthBelow(child)));
        }

        return lowest;

        static int? Lower(int? one, int? other) => one is null || other < one ? other : one;
    }
}
