namespace Brimoth.GameServer;

/// <summary>
/// The server owns the game clock: clients follow what the ping says. Whoever moves it here moves it for both, and for
/// all rules, which read it through <see cref="Util"/>.
/// </summary>
public static class ServerClock
{
    private static long _offset;

    public static TimeSpan Offset
    {
        get => new(Interlocked.Read(ref _offset));
        set => Interlocked.Exchange(ref _offset, value.Ticks);
    }

    public static void Start() => Util.UtcNow = () => DateTime.UtcNow + Offset;
}
