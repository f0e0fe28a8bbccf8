using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Brimoth.Engine;

namespace Brimoth.Desktop;

internal sealed class DesktopDevice : IDevice
{
    private static readonly TimeSpan OpenerTimeout = TimeSpan.FromSeconds(2);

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

    public async Task<bool> Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            return false;
        }

        if (!OperatingSystem.IsLinux())
        {
            return Sdl.OpenUrl(uri.AbsoluteUri) == 0;
        }

        // The library would start the same program, and not ask whether it found a browser.
        try
        {
            using var opener = Process.Start(new ProcessStartInfo("xdg-open", [uri.AbsoluteUri]) { UseShellExecute = false })!;
            using var timeout = new CancellationTokenSource(OpenerTimeout);
            await opener.WaitForExitAsync(timeout.Token);
            return opener.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            // It waits for the browser that it has started.
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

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
