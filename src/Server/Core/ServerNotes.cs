namespace Brimoth.GameServer;

/// <summary>What only the server knows of an account.</summary>
public sealed class ServerNotes
{
    /// <summary>Until then the player is paid for being away.</summary>
    public DateTime _offlineTime;

    /// <summary>The highest mail index ever given.</summary>
    public long _lastMail;

    /// <summary>Since the last login: the client repeats whatever it gets.</summary>
    public HashSet<int> _noticesSeen = [];

    /// <summary>The day of the last connection mail.</summary>
    public DateTime _connectMail;

    public HashSet<string> _coupons = [];
    public HashSet<int> _couponGroups = [];

    /// <summary>As the client last reported it; only shown to others.</summary>
    public double _power;

    /// <summary>The last report of time played, and the seconds that don't make a whole minute yet.</summary>
    public DateTime _playTime;
    public double _playSeconds;
}
