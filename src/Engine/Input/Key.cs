namespace Brimoth.Engine;

public enum Key
{
    None, Escape, Enter, Backspace, Delete, Tab, Space, Left, Right, Up, Down, Home, End, W, A, S, D, E, C, V, X, Control, Shift,
}
