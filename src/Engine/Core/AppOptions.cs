namespace Brimoth.Engine;

/// <summary>Where a game finds its files, its log and its device. Tests hand in their own.</summary>
public sealed record AppOptions
{
    /// <summary>The user's data: preferences, bundle cache, downloaded pictures, logs. Made when missing.</summary>
    public required string DataFolder { get; init; }

    public ILog Log { get; init; } = new ConsoleLog();

    public IDevice Device { get; init; } = new HeadlessDevice();

    /// <summary>Letters that the game's fonts lack come from the machine's. Off in tests, so that sizes are equal everywhere.</summary>
    public bool MachineFonts { get; init; }

    /// <summary>For tests and tools: a frame waits for a font of the machine, in place of showing boxes until it is read.</summary>
    public bool WaitsForFonts { get; init; }

    /// <summary>Seed of the engine's own random numbers; what is only seen has a generator of its own.</summary>
    public int Seed { get; init; } = Environment.TickCount;
}
