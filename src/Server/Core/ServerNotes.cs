namespace Brimoth.GameServer;

/// <summary>What only the server knows of an account.</summary>
public sealed class ServerNotes
{
    /// <summary>The player was last known to be there. His time away counts from here.</summary>
    public DateTime _offlineTime;

    /// <summary>Time away that has been counted and is not paid yet.</summary>
    public int _offlineMinutes;

    /// <summary>The span last counted as time away. A clock that is set back and runs through it again earns nothing.</summary>
    public DateTime _awayFrom;
    public DateTime _awayTo;

    /// <summary>The machine has lost its date, and so many days with it: all times of the account were moved back by them.</summary>
    public int _lostDays;

    /// <summary>The highest mail index ever given.</summary>
    public long _lastMail;

    /// <summary>Since the last login: the client repeats whatever it gets.</summary>
    public HashSet<int> _noticesSeen = [];
    public SupportLanguage.Language _noticeLanguage;

    /// <summary>The day of the last connection mail.</summary>
    public DateTime _connectMail;

    /// <summary>Goals of the guide whose world was closed when they came up.</summary>
    public HashSet<int> _passedGoals = [];

    /// <summary>The goal that follows one of those; 0 while the guide is at none.</summary>
    public int _guideReturn;

    public HashSet<string> _coupons = [];
    public HashSet<int> _couponGroups = [];

    /// <summary>As the client last reported it; only shown to others.</summary>
    public double _power;

    /// <summary>The last report of time played, and the seconds that don't make a whole minute yet.</summary>
    public DateTime _playTime;
    public double _playSeconds;
}
