using Brimoth;
using Brimoth.Desktop;

if (!CommandLine.TryParse(args, out var options))
{
    Console.Error.WriteLine(CommandLine.Usage);
    return 2;
}

// Otherwise the system would upscale the window on a high-DPI screen.
Sdl.SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

// Otherwise the desktop would stop compositing all windows while this one is open.
Sdl.SetHint("SDL_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR", "0");
Sdl.SetWindowClass("Brimoth");

// Shows the input method's candidate list.
Sdl.SetHint("SDL_IME_SHOW_UI", "1");
Sdl.SkipMissingBus();
try
{
    return options.IsGallery ? Play.Gallery(options) : Play.Game(options);
}
catch (Exception exception) when (DiskErrors.IsForbidden(exception))
{
    Crash.Tell(options, exception);
    return 1;
}
