using Brimoth.Engine;

namespace Brimoth.Desktop;

/// <summary>Maps SDL's keys to the engine's. Scancodes are the usage numbers of USB keyboards.</summary>
internal static class Scancodes
{
    public const int Enter = 40;
    private const int A = 4;

    /// <summary>
    /// Latin letters go by what is printed on them, so that Ctrl+C is where the keyboard has it; the rest by place, also the letters of
    /// other scripts.
    /// </summary>
    public static Key ToKey(int scancode, int keycode) => (IsOtherScript(keycode) ? 'a' + scancode - A : keycode) switch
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
            226 or 230 => Key.Alt,

            // The command keys.
            227 or 231 when OperatingSystem.IsMacOS() => Key.Control,
            _ => Key.None,
        },
    };

    /// <summary>A keycode is the letter on the key, of which ɏ is the last Latin one, or from 2^30 on its place.</summary>
    private static bool IsOtherScript(int keycode) => keycode is > 'ɏ' and < 1 << 30;
}
