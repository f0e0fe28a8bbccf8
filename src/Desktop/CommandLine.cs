/*
 * Turns the program's arguments into an immutable set of options, with defaults for whatever isn't
 * given. TryParse starts from those defaults and replaces the record by a changed copy for each
 * option it recognises. The folders and the gallery's page are worked out from the record itself,
 * so callers needn't look at the raw arguments again.
 */
namespace Brimoth.Desktop;

internal sealed record CommandLine
{
    public const string Usage = """
        --data FOLDER          the player's data; by default the system's place for it
        --dev [SCENE]          with the developer's tools, maybe in another scene; "gallery" shows all widgets and effects,
                               "gallery/NAME" begins with that page, "Test" tries out figures, effects and projectiles
        --screen WIDTHxHEIGHT  tells the game of a screen of another shape, to try how it fits itself
        --proof FILE.png [SCENE]
                               plays up to the first frame that shows a picture, maybe one of that scene, saves it and ends;
                               fails when none comes. The scene "FirstWin" waits until the first stage is won
        """;

    /// <summary>One key a user, whatever folder his windows have: so they can all play on one server.</summary>
    public static string KeyFolder { get; } = Path.Combine(UserFolder, "server");

    public string DataFolder { get; init; } = UserFolder;

    /// <summary>
    /// DoNotVerify returns the path even when the system's folder doesn't exist yet. Without it the
    /// result would be empty then, and the data would land relative to the working directory.
    /// </summary>
    private static string UserFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Brimoth");

    /// <summary>Beside the program when it was published, else where the build leaves it.</summary>
    public string ContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content") is var own && Directory.Exists(own)
        ? own
        : Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    public bool IsDev { get; init; }

    public string FirstScene { get; init; } = SceneNames.Title;

    /// <summary>
    /// Only the part before the slash counts, so "gallery" and "gallery/NAME" both match, but
    /// neither does without IsDev.
    /// </summary>
    public bool IsGallery => IsDev && FirstScene.Split('/')[0] == SceneNames.Gallery;

    /// <summary>The gallery's first page; empty for the first of all.</summary>
    public string Page => FirstScene.Split('/') is [_, var page] ? page : "";

    public (int Width, int Height)? ScreenSize { get; init; }

    public string? ProofFile { get; init; }

    public string? ProofScene { get; init; }

    /// <summary>
    /// Each case cuts what it has used off the front of the span, so options may come in any order
    /// and a later value replaces an earlier one. On false, options still holds what was read
    /// before the argument that failed.
    /// </summary>
    public static bool TryParse(string[] arguments, out CommandLine options)
    {
        options = new CommandLine();
        for (var rest = arguments.AsSpan(); rest.Length > 0;)
        {
            switch (rest)
            {
                case ["--data", var folder, ..]:
                    options = options with { DataFolder = Path.GetFullPath(folder) };
                    rest = rest[2..];
                    break;
                // In "--dev --proof a.png" the dash keeps "--proof" from being taken as a scene;
                // the bare case below then uses up one argument only.
                case ["--dev", var scene, ..] when !scene.StartsWith('-'):
                    options = options with { IsDev = true, FirstScene = scene };
                    rest = rest[2..];
                    break;
                // "1280x720" gives (1280, 720). "1280x0" or "1280" fits no case and makes the
                // whole parse fail.
                case ["--screen", var size, ..] when size.Split('x', '×') is [var across, var down]
                    && int.TryParse(across, out var width) && int.TryParse(down, out var height) && width > 0 && height > 0:
                    options = options with { ScreenSize = (width, height) };
                    rest = rest[2..];
                    break;
                case ["--dev", ..]:
                    options = options with { IsDev = true };
                    rest = rest[1..];
                    break;
                case ["--proof", var file, var scene, ..] when !scene.StartsWith('-'):
                    options = options with { ProofFile = file, ProofScene = scene };
                    rest = rest[3..];
                    break;
                case ["--proof", var file, ..]:
                    options = options with { ProofFile = file };
                    rest = rest[2..];
                    break;
                default:
                    return false;
            }
        }

        return true;
    }
}
