using System.Runtime.InteropServices;

namespace Brimoth.Desktop;

/// <summary>The open sound card, by functions of the sound library that MonoGame, which is built on it, does not expose.</summary>
internal static unsafe partial class SoundDevice
{
    private const string Library = "openal";
    private const int Connected = 0x313;
    private const int StopsSoundsWhenLost = 0x19AB;

    /// <summary>Opens the card again after the sound server has started anew, or after it was pulled out. False while there is none.</summary>
    public static bool Keep()
    {
        var context = GetCurrentContext();
        if (context == 0)
        {
            return true;
        }

        // What plays then waits, and goes on later.
        Disable(StopsSoundsWhenLost);
        var device = GetContextsDevice(context);
        var isConnected = 0;
        GetInteger(device, Connected, 1, &isConnected);
        return isConnected != 0 || Reopen(device);
    }

    private static bool Reopen(nint device)
    {
        var reopen = (delegate* unmanaged[Cdecl]<nint, byte*, int*, byte>)GetFunction(device, "alcReopenDeviceSOFT");
        return reopen is not null && reopen(device, null, null) != 0;
    }

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetCurrentContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetContextsDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetInteger(nint device, int name, int count, int* values);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial void* GetFunction(nint device, string name);

    [LibraryImport(Library, EntryPoint = "alDisable")]
    private static partial void Disable(int capability);
}
