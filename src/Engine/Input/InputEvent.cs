using System.Numerics;

namespace Brimoth.Engine;

public enum InputKind
{
    /// <summary>The pointer went down, moved, went up. Touch 0 is the mouse.</summary>
    Down,
    Move,
    Up,

    /// <summary>
    /// The window has lost the focus, and may never hear of the release: the press ends where it is, without a click. Text that is being
    /// composed stays.
    /// </summary>
    Cancel,

    /// <summary>The wheel turned by <see cref="InputEvent.Amount"/> notches.</summary>
    Wheel,
    KeyDown,
    KeyUp,

    /// <summary>Typed text. It takes the place of what was being composed.</summary>
    Text,

    /// <summary>What the system is composing now, such as a Korean syllable, in the place of what it was until then.</summary>
    Composition,
}

/// <summary>Position in frame units: 720 × 1280, x right, y down.</summary>
public readonly record struct InputEvent(
    InputKind Kind, int Touch = 0, Vector2 Position = default, float Amount = 0, Key Key = Key.None, string Text = "");
