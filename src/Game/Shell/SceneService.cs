namespace Brimoth;

/// <summary>A service that goes with its scene; the next scene makes another on first use.</summary>
public abstract class SceneService<T> : Component where T : SceneService<T>, new()
{
    /// <summary>For checks that must not create it.</summary>
    protected static T? _instance;

    public static T Instance =>
        _instance.Alive() ? _instance : _instance = SceneDirector.GetRoot().AddChild(typeof(T).Name).Add<T>();
}
