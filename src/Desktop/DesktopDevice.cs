using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Brimoth.Engine;

namespace Brimoth.Desktop;

internal sealed class DesktopDevice : IDevice
{
    public nint Window { get; set; }

    public string Locale { get; } = Sdl.GetLocale();

    public string System => RuntimeInformation.OSDescription;

    public string Model => $"PC ({RuntimeInformation.OSArchitecture})";

    public long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    public string Clipboard
    {
        get => Sdl.GetClipboardText();
        set => Sdl.SetClipboardText(value);
    }

    public bool Open(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri.Scheme is "http" or "https" or "mailto"
        && Sdl.OpenUrl(uri.AbsoluteUri) == 0;

    public void SetTextInput(bool on)
    {
        if (on)
        {
            Sdl.StartTextInput();
        }
        else
        {
            Sdl.StopTextInput();
        }
    }

    public void ShowCursor(bool isShown) => _ = Sdl.ShowCursor(isShown ? 1 : 0);

    public void SetScreenSleep(bool isAllowed)
    {
        if (isAllowed)
        {
            Sdl.EnableScreenSaver();
        }
        else
        {
            Sdl.DisableScreenSaver();
        }
    }

    public void Notify(string title, string text)
    {
        _ = Sdl.FlashWindow(Window, Sdl.FlashUntilFocused);
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            // Texts as arguments of their own, after the end of the options: nothing in them is read as one.
            var start = new ProcessStartInfo("notify-send", ["--app-name=Brimoth", "--", title, text]) { UseShellExecute = false };
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception)
        {
            // No notices on this desktop: the window's flash has to do.
        }
    }
}
