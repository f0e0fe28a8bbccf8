using System.Numerics;

namespace Brimoth.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Ended,
}

/// <summary>One finger or the mouse, as the handlers of a press see it.</summary>
public sealed class Touch
{
    public int Id { get; internal set; }

    public TouchPhase Phase { get; internal set; }

    /// <summary>Frame units.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 Delta { get; internal set; }

    /// <summary>The node that got the press and keeps it until the release.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>The node under the pointer now.</summary>
    public Node? Hovered { get; internal set; }

    /// <summary>The press was meant for something else, or became it, such as a hold or a long press: no click follows its release.</summary>
    public bool IsClickDropped { get; set; }

    /// <summary>It has ended as the click of a button.</summary>
    public bool IsTaken { get; internal set; }

    /// <summary>It was a tap, and no button has got it.</summary>
    public bool IsMissed { get; internal set; }

    /// <summary>Through the camera that shows the pressed node.</summary>
    public Vector3 WorldPoint => App.Current.Cameras.For(Pressed?.Layer ?? Layers.UI).ToWorld(Position);

    /// <summary>It moved far enough to be a drag.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>It began on a disabled button, or was meant for another: only a list around may use it.</summary>
    internal bool OnlyScrolls { get; set; }

    internal Vector2 Start { get; set; }

    internal Vector2 Undelivered { get; set; }

    /// <summary>The touch whose handlers run now, or ran last.</summary>
    public static Touch Current => App.Current.Input.Current;
}
