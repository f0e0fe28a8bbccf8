using Brimoth;
using Brimoth.Desktop;
using Brimoth.Engine;

if (!CommandLine.TryParse(args, out var options))
{
    Console.Error.WriteLine(CommandLine.Usage);
    return 2;
}

// Else the system would blow up a small picture on a dense screen.
Sdl.SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

// The system's own list of characters to choose from, for those who compose their letters.
Sdl.SetHint("SDL_IME_SHOW_UI", "1");
Sdl.SkipMissingBus();
return options.IsGallery ? Play.Gallery(options) : Play.Game(options);
