using System.Collections;

namespace Brimoth;

/// <summary>Lets a routine wait for an external service, with a timeout.</summary>
internal static class ServiceWait
{
    /// <summary>Seconds that the game waits for a service that it needs to go on.</summary>
    public const float Timeout = 10;

    /// <summary>For routines: waits at least until the next frame, and no longer than so many seconds.</summary>
    public static IEnumerator WaitForCompletion(this Task answer, float timeout = Timeout)
    {
        var end = Time.RealNow + timeout;
        do
        {
            yield return null;
        }
        while (!answer.IsCompleted && Time.RealNow < end);
    }
}
