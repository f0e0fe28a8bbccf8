using System.Diagnostics;

namespace Brimoth.Harness;

/// <summary>Waits for what works by the wall clock: servers, downloads, windows.</summary>
public static class RealTime
{
    /// <summary>Enough for the busiest machine: only a fault takes this long.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromMinutes(2);

    /// <summary>Repeats the step, with time for others to work, until the condition holds.</summary>
    /// <param name="describe">What the failure tells.</param>
    public static void Until(Func<bool> condition, Action? step = null, Func<string>? describe = null)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (clock.Elapsed > Timeout)
            {
                throw new TimeoutException(describe?.Invoke());
            }

            step?.Invoke();
        }
    }
}
