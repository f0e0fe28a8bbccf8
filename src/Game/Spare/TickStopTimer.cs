/*
 * Runs from construction; each reading takes a fresh end tick and leaves the start alone, so it
 * can be read repeatedly until Start begins anew.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>A stopwatch on the system's tick count.</summary>
public sealed class TickStopTimer
{
    private int _tickStart;
    private int _tickEnd;

    public TickStopTimer() => Start();

    public void Start()
    {
        _tickStart = Util.GetTickCount();
        _tickEnd = 0;
    }

    public float GetElapsedTime_Second()
    {
        _tickEnd = Util.GetTickCount();
        return Util.GetElapsedTickTime(_tickStart, _tickEnd);
    }

    /// <summary>
    /// Takes a new reading; 1.5 gives "Elapsed Time : 1.50 Seconds".
    /// </summary>
    public string GetElapsedTimeString() =>
        string.Format(CultureInfo.InvariantCulture, "Elapsed Time : {0,0:F2} Seconds", GetElapsedTime_Second());
}
