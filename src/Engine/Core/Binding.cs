namespace Brimoth.Engine;

/// <summary>Finds the methods of a component by name.</summary>
public static class Binding
{
    /// <summary>
    /// The target's method of that name that takes one <typeparamref name="T"/>. Null when there is none, which is
    /// harmless for the caller. A copy of the tree gets handlers that point at the copy.
    /// </summary>
    public static Action<T>? Bind<T>(this Component target, string method) => target.Class.Bind<T>(target, method);

    /// <summary>Calls the most derived method of that name without arguments now; false when there is none.</summary>
    public static bool Send(this Component target, string method) => target.Class.Call(target, method);
}
