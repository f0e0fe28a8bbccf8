namespace Brimoth;

/// <summary>The one manager of its class, made on first use. It lives as long as the program; each login replaces its records.</summary>
public abstract class Manager<T> where T : Manager<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new T();
}
