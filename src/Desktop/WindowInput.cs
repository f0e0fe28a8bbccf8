using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Brimoth.Engine;
using Xna = Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

/// <summary>
/// Hands the window's events to the game in the order in which they came. Asking for the state of mouse and keys once
/// a frame would miss a quick tap.
/// </summary>
internal sealed unsafe class WindowInput
{
    private const int LeftButton = 1;
    private const byte WindowExposed = 3;
    private const byte WindowSizeChanged = 6;
    private const byte WindowMinimized = 7;
    private const byte WindowMaximized = 8;
    private const byte WindowRestored = 9;
    private const byte WindowFocused = 12;
    private const byte WindowFocusLost = 13;
    private const int AltPressed = 0x0300;

    private static WindowInput? _current;
    private readonly GameWindow _window;
    private readonly InputBuffer _events = new(isTextLate: OperatingSystem.IsLinux());
    private bool _isPressed;

    /// <summary>Where the input method opens its candidates: at the field that takes the text.</summary>
    private Xna.Rectangle _textArea;

    public WindowInput(GameWindow window)
    {
        _window = window;
        _current = this;
        Sdl.AddEventWatch(&Watch, null);
    }

    public bool IsMinimized { get; private set; }

    /// <summary>False once the player uses another window, which may cover this one.</summary>
    public bool IsFocused { get; private set; } = true;

    /// <summary>The system lost what the window showed, or its size changed.</summary>
    public bool IsExposed { get; set; } = true;

    public void SendTo(App app)
    {
        _events.SendTo(app.Input);
        if (app.Input.Focus.Alive() && app.Input.Focus.Node.Get<Collider>() is { } field && _window.ToWindow(field) is var area
            && area != _textArea)
        {
            _textArea = area;
            Sdl.SetTextInputArea(area);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Watch(void* state, Sdl.Event* e)
    {
        _current?.Take(*e);
        return 1;
    }

    private void Take(in Sdl.Event e)
    {
        switch (e.Type)
        {
            case Sdl.MouseMoved:
                Add(new(InputKind.Move, Position: _window.ToFrame(e.X, e.Y)));
                break;
            case Sdl.MouseDown when e.Button == LeftButton:
                _isPressed = true;
                Add(new(InputKind.Down, Position: _window.ToFrame(e.X, e.Y)));
                break;
            case Sdl.MouseUp when e.Button == LeftButton && _isPressed:
                _isPressed = false;
                Add(new(InputKind.Up, Position: _window.ToFrame(e.X, e.Y)));
                break;
            case Sdl.MouseWheel:
                Add(new(InputKind.Wheel, Position: _window.PointerInFrame, Amount: e.Wheel));
                break;
            case Sdl.TextEditing:
                Add(new(InputKind.Composition, Text: Text(e.Text)));
                break;
            case Sdl.TextInput:
                Add(new(InputKind.Text, Text: Text(e.Text)));
                break;
            case Sdl.KeyDown or Sdl.KeyUp:
                TakeKey(e);
                break;
            case Sdl.WindowChanged:
                TakeWindowChange(e.Window);
                break;
        }
    }

    private void TakeKey(in Sdl.Event e)
    {
        var isAltEnter = e.Type == Sdl.KeyDown && e.Scancode == Scancodes.Enter && (e.Modifiers & AltPressed) != 0;
        if (!isAltEnter)
        {
            Add(new(e.Type == Sdl.KeyDown ? InputKind.KeyDown : InputKind.KeyUp, Key: Scancodes.ToKey(e.Scancode, e.Keycode)));
        }
        else if (e.KeyRepeats == 0)
        {
            _window.ToggleFullScreen();
        }
    }

    private void TakeWindowChange(byte change)
    {
        switch (change)
        {
            // A window that was maximised before it was minimised may come back with that event alone.
            case WindowMinimized or WindowMaximized or WindowRestored:
                IsMinimized = change == WindowMinimized;
                IsExposed = true;
                break;
            case WindowExposed or WindowSizeChanged:
                IsExposed = true;
                break;

            case WindowFocused:
                IsFocused = true;
                break;
            case WindowFocusLost:
                // Or a held level button would go on spending behind the other window.
                (IsFocused, _isPressed) = (false, false);
                Add(new(InputKind.Cancel));
                break;
        }
    }

    private void Add(InputEvent input) => _events.Add(input);

    private static string Text(Sdl.TypedText text)
    {
        ReadOnlySpan<byte> bytes = text;
        var end = bytes.IndexOf((byte)0);
        return Encoding.UTF8.GetString(end < 0 ? bytes : bytes[..end]);
    }
}
