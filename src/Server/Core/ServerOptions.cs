namespace Brimoth.GameServer;

/// <summary>What the command line says.</summary>
public sealed record ServerOptions
{
    /// <summary>Where the accounts lie.</summary>
    public required string Data { get; init; }

    /// <summary>What the content builder wrote: patch/ and server/.</summary>
    public required string Content { get; init; }

    /// <summary>The folder of the key that is shared with the game; null for <see cref="Data"/>.</summary>
    public string? Codec { get; init; }

    /// <summary>The port to listen on; 0 picks a free one.</summary>
    public int Port { get; init; }

    /// <summary>The game that started the server; its end is the server's end.</summary>
    public int? Parent { get; init; }

    /// <summary>Opens the developer calls and the moving of the clock.</summary>
    public bool IsDev { get; init; }

    /// <summary>With <see cref="IsDev"/>: whoever can log in may copy any account of this server into his own.</summary>
    public bool AllowsAccountCopy { get; init; }

    /// <summary>A player waits for the first login: its code is compiled beforehand.</summary>
    public bool WarmsUp { get; init; }

    public static string Usage => "server --data DIR --content DIR [--codec DIR] [--port N] [--parent PID] [--dev [--allow-copy]] [--warm-up]";

    /// <summary>Throws <see cref="FormatException"/> with a text for the person who typed it.</summary>
    public static ServerOptions Parse(string[] args)
    {
        string? data = null, content = null, codec = null;
        var (port, dev, allowsCopy, warmUp) = (0, false, false, false);
        int? parent = null;
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            string Next() => ++i < args.Length ? args[i] : throw new FormatException($"{name} wants a value.");
            int Number() => int.TryParse(Next(), out var n) && n >= 0 ? n : throw new FormatException($"{name} wants a number.");
            switch (name)
            {
                case "--data": data = Next(); break;
                case "--content": content = Next(); break;
                case "--codec": codec = Next(); break;
                case "--port": port = Number(); break;
                case "--parent": parent = Number(); break;
                case "--dev": dev = true; break;
                case "--allow-copy": allowsCopy = true; break;
                case "--warm-up": warmUp = true; break;
                default: throw new FormatException($"{name} is unknown.");
            }
        }

        return new()
        {
            Data = Path.GetFullPath(data ?? throw new FormatException("--data is missing.")),
            Content = Path.GetFullPath(content ?? throw new FormatException("--content is missing.")),
            Codec = codec,
            Port = port,
            Parent = parent,
            IsDev = dev,
            AllowsAccountCopy = allowsCopy,
            WarmsUp = warmUp,
        };
    }
}
