namespace Brimoth;

/// <summary>Refuses a second call of a class within 400 ms, so that a double press sends once.</summary>
public static class CheckRequestSpanTime
{
    public static readonly TimeSpan Span = TimeSpan.FromMilliseconds(400);

    /// <summary>When a call of the class was last let through.</summary>
    private static readonly Dictionary<Type, DateTime> _enqueueTimes = [];

    public static bool Check(WWWData www)
    {
        if (!www.IsGuarded)
        {
            return true;
        }

        var now = Util.GetCurrentTime();

        // A clock that was set back must not lock the class.
        if (_enqueueTimes.TryGetValue(www.GetType(), out var last) && now >= last && now - last < Span)
        {
            return false;
        }

        _enqueueTimes[www.GetType()] = now;
        return true;
    }

    public static void CheckDicClear() => _enqueueTimes.Clear();
}
