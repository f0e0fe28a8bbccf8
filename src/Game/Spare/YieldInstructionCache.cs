namespace Brimoth;

/// <summary>Shared waits, so that routines which wait again and again allocate nothing.</summary>
public static class YieldInstructionCache
{
    private static readonly Dictionary<float, Wait> waitForSeconds = [];

    public static Wait WaitForSeconds(float seconds)
    {
        if (!waitForSeconds.TryGetValue(seconds, out var wait))
        {
            waitForSeconds[seconds] = wait = Wait.Seconds(seconds);
        }

        return wait;
    }
}
