using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Xna = Microsoft.Xna.Framework;

namespace Brimoth.Desktop;

/// <summary>The SDL functions that MonoGame, which is built on SDL, does not expose.</summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";

    public const uint WindowChanged = 0x200;
    public const uint KeyDown = 0x300;
    public const uint KeyUp = 0x301;
    public const uint TextEditing = 0x302;
    public const uint TextInput = 0x303;
    public const uint MouseMoved = 0x400;
    public const uint MouseDown = 0x401;
    public const uint MouseUp = 0x402;
    public const uint MouseWheel = 0x403;
    public const uint MessageError = 0x10;
    public const int FlashUntilFocused = 2;

    /// <summary>A flag of a window.</summary>
    public const uint Maximized = 0x80;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, assembly, path) =>
    {
        // The very file that MonoGame opens: a second copy of the library would know no window.
        string[] files = name == Library ? ["libSDL2-2.0.so.0", "SDL2.dll", "libSDL2.dylib", "libSDL2-2.0.0.dylib"] : [];
        foreach (var file in files)
        {
            if (NativeLibrary.TryLoad(file, assembly, path, out var handle))
            {
                return handle;
            }
        }

        return 0;
    });

    /// <summary>One event as the library lays it out in memory.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 56)]
    public struct Event
    {
        [FieldOffset(0)]
        public uint Type;

        /// <summary>Which change of the window.</summary>
        [FieldOffset(12)]
        public byte Window;

        [FieldOffset(12)]
        public TypedText Text;

        [FieldOffset(13)]
        public byte KeyRepeats;

        /// <summary>The key's place on the keyboard.</summary>
        [FieldOffset(16)]
        public int Scancode;

        [FieldOffset(20)]
        public int Keycode;

        [FieldOffset(24)]
        public ushort Modifiers;

        [FieldOffset(16)]
        public byte Button;

        [FieldOffset(20)]
        public int X;

        [FieldOffset(24)]
        public int Y;

        /// <summary>Notches, with parts of one from smooth wheels and touch pads.</summary>
        [FieldOffset(32)]
        public float Wheel;
    }

    [InlineArray(32)]
    public struct TypedText
    {
        private byte _first;
    }

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetHint(string name, string value);

    /// <summary>
    /// Without a D-Bus session SDL would start a helper process and read its output to the end. The game server, started meanwhile,
    /// would inherit that pipe and keep it open: a deadlock.
    /// </summary>
    public static void SkipMissingBus()
    {
        if (OperatingSystem.IsLinux() && !File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/", "bus")))
        {
            // The runtime's own copy of the environment doesn't reach the library.
            SetVariable("DBUS_SESSION_BUS_ADDRESS", "disabled:", overwrite: 0);
        }
    }

    /// <summary>By which the taskbar groups windows; else it is the name of the running program, "dotnet".</summary>
    public static void SetWindowClass(string name)
    {
        SetVariable("SDL_VIDEO_X11_WMCLASS", name, overwrite: 0);
        SetVariable("SDL_VIDEO_WAYLAND_WMCLASS", name, overwrite: 0);
    }

    [LibraryImport(Library, EntryPoint = "SDL_setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    /// <summary>The watcher sees each event in the moment in which the window's own loop takes it in.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<void*, Event*, int> watcher, void* state);

    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    private static partial void SetTextInputRect(int* rectangle);

    /// <summary>The input method opens its list of candidates beside this part of the window.</summary>
    public static void SetTextInputArea(Xna.Rectangle area) => SetTextInputRect((int*)&area);

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial byte* GetClipboardTextPointer();

    public static string GetClipboardText()
    {
        var text = GetClipboardTextPointer();
        var result = Marshal.PtrToStringUTF8((nint)text) ?? "";
        Free(text);
        return result;
    }

    [LibraryImport(Library, EntryPoint = "SDL_OpenURL", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int OpenUrl(string address);

    [LibraryImport(Library, EntryPoint = "SDL_GetPreferredLocales")]
    private static partial byte** GetPreferredLocales();

    /// <summary>The user's first language, and its country when the system tells it.</summary>
    public static string GetLocale()
    {
        var locales = GetPreferredLocales();
        if (locales is null)
        {
            return "en-US";
        }

        var (language, country) = (Marshal.PtrToStringUTF8((nint)locales[0]), Marshal.PtrToStringUTF8((nint)locales[1]));
        Free(locales);
        return language is null ? "en-US" : country is null ? language : $"{language}-{country}";
    }

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial byte* GetCurrentVideoDriver();

    /// <summary>False when no screen could be reached: the library then draws where nobody sees it.</summary>
    public static bool HasScreen() => Marshal.PtrToStringUTF8((nint)GetCurrentVideoDriver()) is not ("offscreen" or "dummy");

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(void* memory);

    /// <summary>Stays until the player closes it; needs no window.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int ShowMessage(uint kind, string title, string text, nint window);

    [LibraryImport(Library, EntryPoint = "SDL_FlashWindow")]
    public static partial int FlashWindow(nint window, int operation);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetWindowMinimumSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static partial void MaximizeWindow(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    public static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_ShowCursor")]
    public static partial int ShowCursor(int isShown);

    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    public static partial void EnableScreenSaver();

    [LibraryImport(Library, EntryPoint = "SDL_DisableScreenSaver")]
    public static partial void DisableScreenSaver();

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    public static partial int GetDisplayUsableBounds(int display, int* rectangle);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayDPI")]
    public static partial int GetDisplayDpi(int display, float* diagonal, float* horizontal, float* vertical);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentDisplayMode")]
    private static partial int GetCurrentDisplayMode(int display, int* mode);

    /// <summary>In hertz; 60 where the system does not report it.</summary>
    public static int GetRefreshRate()
    {
        // Format, width, height, rate, and a pointer that nobody needs.
        var mode = stackalloc int[6];
        return GetCurrentDisplayMode(0, mode) == 0 && mode[3] > 0 ? mode[3] : 60;
    }

    [LibraryImport(Library, EntryPoint = "SDL_CreateRGBSurfaceWithFormatFrom")]
    private static partial nint CreateSurface(void* pixels, int width, int height, int depth, int pitch, uint format);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    private static partial void SetWindowIcon(nint window, nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_FreeSurface")]
    private static partial void FreeSurface(nint surface);

    /// <summary>Four bytes a pixel: red, green, blue, alpha, not premultiplied.</summary>
    public static void SetIcon(nint window, ReadOnlySpan<byte> pixels, int width, int height)
    {
        const uint RedGreenBlueAlpha = 0x16762004;
        fixed (byte* first = pixels)
        {
            var surface = CreateSurface(first, width, height, 32, width * 4, RedGreenBlueAlpha);
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }
}
