using System.Numerics;

namespace Brimoth.Engine;

public enum InputKind
{
    /// <summary>The pointer went down, moved, went up. Touch 0 is the mouse.</summary>
    Down,
    Move,
    Up,

    /// <summary>The wheel turned by <see cref="InputEvent.Amount"/> notches.</summary>
    Wheel,
    KeyDown,
    KeyUp,

    /// <summary>Typed text, composed by the system.</summary>
    Text,
}

/// <summary>Position in frame units: 720 × 1280, x right, y down.</summary>
public readonly record struct InputEvent(
    InputKind Kind, int Touch = 0, Vector2 Position = default, float Amount = 0, Key Key = Key.None, string Text = "");

public enum Key
{
    None, Escape, Enter, Backspace, Delete, Tab, Space, Left, Right, Up, Down, Home, End, W, A, S, D, E, C, V, X, Control, Shift,
}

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

    /// <summary>The press became something else, such as a hold or a long press: no click follows its release.</summary>
    public bool IsClickDropped { get; set; }

    public Vector3 WorldPoint => Projection.UI.ToWorld(Position);

    /// <summary>The touch whose handlers run now, or ran last.</summary>
    public static Touch Current => App.Current.Input.Current;
}

/// <summary>Events from the window or a test, handed to the nodes in step 2 of a frame.</summary>
public sealed partial class Input(App app)
{
    private readonly Queue<InputEvent> _events = new();
    private readonly List<Key> _released = [];

    public Touch Current { get; private set; } = new();

    /// <summary>Touches that are down, oldest first.</summary>
    public List<Touch> Touches { get; } = [];

    /// <summary>Off: only touch 0 counts.</summary>
    public bool MultiTouch { get; set; } = true;

    /// <summary>True in a frame with any touch, wheel or key.</summary>
    public bool AnyActivity { get; private set; }

    /// <summary>The back key: Escape, on release, when no text input took it.</summary>
    public bool BackReleased { get; private set; }

    /// <summary>Notches of this frame, up is positive, wherever the pointer is.</summary>
    public float Wheel { get; private set; }

    /// <summary>True in the frame in which the key came up, when no text input took it.</summary>
    public bool IsReleased(Key key) => _released.Contains(key);

    public void Push(InputEvent input) => _events.Enqueue(input);

    internal void Dispatch()
    {
        AnyActivity = _events.Count > 0;
        BackReleased = false;
        Wheel = 0;
        _released.Clear();
        while (_events.TryDequeue(out var input))
        {
            Handle(input);
        }
    }

    private void Handle(InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.KeyUp:
                _released.Add(input.Key);
                BackReleased |= input.Key == Key.Escape;
                break;
            case InputKind.Wheel:
                Wheel += input.Amount;
                break;
        }

        _ = app;
    }
}
