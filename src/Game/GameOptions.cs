namespace Brimoth;

/// <summary>What the program, a test or a tool decides before the game begins.</summary>
public sealed record GameOptions
{
    /// <summary>Holds builtin.zip, the pack that the title scene needs before any download.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The game server's address with the last slash; its environment file is asked there first.</summary>
    public required string ServerAddress { get; init; }

    /// <summary>
    /// Asked at each start of the title scene where the server is, for a server that this program has to start itself, and
    /// again after it died. Null when <see cref="ServerAddress"/> holds for good.
    /// </summary>
    public Func<Task<string>>? FindServer { get; init; }

    /// <summary>Bundles that came with the program: those that the server offers too need no download.</summary>
    public string? BundleFolder { get; init; }

    /// <summary>How bodies to and from the server are read; null for what this program's own server uses.</summary>
    public CodecSettings? Codec { get; init; }

    /// <summary>Takes all requests in place of the network, on the thread that asks: for a server in this very process.</summary>
    public HttpClient? Http { get; init; }

    /// <summary>Stand-ins unless a test hands in others.</summary>
    public DeviceServices Services { get; init; } = new();

    /// <summary>Opens the developer tools.</summary>
    public bool IsDev { get; init; }

    /// <summary>The first scene; another one only with <see cref="IsDev"/>.</summary>
    public string FirstScene { get; init; } = SceneNames.Title;
}
