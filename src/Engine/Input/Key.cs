namespace Brimoth.Engine;

/// <summary>The keys that the game tells apart. All others are <see cref="None"/>, and only count as activity.</summary>
public enum Key
{
    None, Escape, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, A, C, E, V, W, X, Control, Alt,
}
