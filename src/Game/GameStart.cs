namespace Brimoth;

/// <summary>What the program, a test or a tool decides before the game begins.</summary>
public sealed record GameOptions
{
    /// <summary>Holds builtin.zip, the pack that the title scene needs before any download.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The game server's address with the last slash; its environment file is asked there first.</summary>
    public required string ServerAddress { get; init; }

    /// <summary>How bodies to and from the server are read; null for what this program's own server uses.</summary>
    public CodecSettings? Codec { get; init; }

    /// <summary>Stand-ins unless a test hands in others.</summary>
    public DeviceServices Services { get; init; } = new();

    /// <summary>Opens the developer tools.</summary>
    public bool IsDev { get; init; }

    /// <summary>The first scene; another one only with <see cref="IsDev"/>.</summary>
    public string FirstScene { get; init; } = "Title";
}

/// <summary>Makes a running <see cref="App"/> the game: resources, scenes, and the first of them.</summary>
public static class GameStart
{
    public static GameOptions Options { get; private set; } = null!;

    public static void Begin(App app, GameOptions options)
    {
        Options = options;
        Log.Output = app.Log;
        app.Resources = new GameResources();
        app.DefaultFont = app.Resources.Find<Font>("Font/", "Default_Dynamic");
        app.Texts = static id => TableManager.String(id) is { Length: > 0 } text ? text : TableManager.CommonString(id);
    }
}
