using System.Collections;

namespace Brimoth;

/// <summary>A singleton service, created on first use, that outlives the scenes.</summary>
public abstract class KeptService<T> : Component where T : KeptService<T>, new()
{
    /// <summary>For checks that must not create it.</summary>
    protected static T? _instance;

    public static T Instance =>
        _instance.Alive() ? _instance : _instance = Engine.App.Current.Kept.AddChild(typeof(T).Name).Add<T>();
}

internal static class OutsideAnswer
{
    /// <summary>Seconds that the game waits for a service that it needs to go on.</summary>
    public const float TimeLimit = 10;

    /// <summary>For routines: waits at least until the next frame, and no longer than so many seconds.</summary>
    public static IEnumerator Answered(this Task answer, float timeout = TimeLimit)
    {
        var time = App.Current.Time;
        var end = time.RealNow + timeout;
        do
        {
            yield return null;
        }
        while (!answer.IsCompleted && time.RealNow < end);
    }
}
