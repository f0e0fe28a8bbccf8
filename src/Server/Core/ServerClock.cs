namespace Brimoth.GameServer;

/// <summary>The game clock: wall time of UTC+9 without a zone. The client follows it, so moving it here moves both.</summary>
public sealed class ServerClock
{
    private long _offset;

    public TimeSpan Offset
    {
        get => new(Interlocked.Read(ref _offset));
        set => Interlocked.Exchange(ref _offset, value.Ticks);
    }

    public DateTime Now => DateTime.SpecifyKind(DateTime.UtcNow.AddHours(9) + Offset, DateTimeKind.Unspecified);
}
