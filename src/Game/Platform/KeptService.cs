using System.Collections;

namespace Brimoth;

/// <summary>A service of which the game holds one. It is made on first use and outlives the scenes.</summary>
public abstract class KeptService<T> : Component where T : KeptService<T>, new()
{
    /// <summary>For questions that should not make it.</summary>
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
