namespace Brimoth;

/// <summary>A singleton service, created on first use, that outlives the scenes.</summary>
public abstract class KeptService<T> : Component where T : KeptService<T>, new()
{
    /// <summary>For checks that must not create it.</summary>
    protected static T? _instance;

    public static T Instance =>
        _instance.Alive() ? _instance : _instance = Engine.App.Current.Kept.AddChild(typeof(T).Name).Add<T>();

    /// <summary>The next use creates a fresh one.</summary>
    protected static void DestroyInstance()
    {
        if (_instance.Alive())
        {
            _instance.Node.Destroy();
        }

        _instance = null;
    }
}
