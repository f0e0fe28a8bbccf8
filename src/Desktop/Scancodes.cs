using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>Maps SDL's keys to the engine's. Scancodes are the usage numbers of USB keyboards.</summary>
internal static class Scancodes
{
    public const int Enter = 40;

    /// <summary>Letters go by what is printed on them, so that Ctrl+C is where the keyboard has it; the rest by place.</summary>
    public static Key ToKey(int scancode, int keycode) => keycode switch
    {
        'w' => Key.W,
        'a' => Key.A,
        'e' => Key.E,
        'c' => Key.C,
        'v' => Key.V,
        'x' => Key.X,
        _ => scancode switch
        {
            Enter or 88 => Key.Enter,
            41 => Key.Escape,
            42 => Key.Backspace,
            74 => Key.Home,
            76 => Key.Delete,
            77 => Key.End,
            79 => Key.Right,
            80 => Key.Left,
            81 => Key.Down,
            82 => Key.Up,
            224 or 228 => Key.Control,

            // The command keys.
            227 or 231 when OperatingSystem.IsMacOS() => Key.Control,
            _ => Key.None,
        },
    };
}
