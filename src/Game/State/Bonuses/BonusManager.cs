namespace Brimoth;

/// <summary>The one source of its kind. It lives as long as the program; each login replaces its records.</summary>
public abstract class BonusManager<T> : BonusSource where T : BonusManager<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new T();
}
