namespace Brimoth.GameServer;

/// <summary>What only the server knows of an account.</summary>
public sealed class ServerNotes
{
    /// <summary>The day whose changes are done.</summary>
    public DateTime _day;

    /// <summary>Until then the player is paid for being away.</summary>
    public DateTime _offlineTime;

    /// <summary>The highest mail index ever given.</summary>
    public long _lastMail;
}
