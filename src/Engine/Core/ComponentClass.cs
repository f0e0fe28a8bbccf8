using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>What is asked of a component's class again and again: its per-frame hooks and its methods by name.</summary>
internal sealed class ComponentClass
{
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, ComponentClass> All = new();
    private readonly Type _type;
    private ComponentCopier? _copier;
    private readonly ConcurrentDictionary<string, MethodInvoker?> _plain = new();
    private readonly ConcurrentDictionary<(string, Type), MethodInfo?> _withArgument = new();

    private ComponentClass(Type type)
    {
        _type = type;
        Updates = Overrides(nameof(Component.OnUpdate));
        Starts = Overrides(nameof(Component.OnStart));
        LateUpdates = Overrides(nameof(Component.OnLateUpdate));
        DrawsGui = Overrides(nameof(Component.OnGui));
        Drags = Overrides(nameof(Component.OnDrag));
        HearsOfPauses =
            Overrides(nameof(Component.OnPause)) || Overrides(nameof(Component.OnResume)) || Overrides(nameof(Component.OnQuit));
        HearsOfEnd = Overrides(nameof(Component.OnDisable)) || Overrides(nameof(Component.OnDestroy));
        IsCreated = Overrides(nameof(Component.OnCreate));
        IsSwitched = Overrides(nameof(Component.OnEnable)) || Overrides(nameof(Component.OnDisable));
    }

    public bool Updates { get; }

    public bool Starts { get; }

    public bool LateUpdates { get; }

    public bool DrawsGui { get; }

    public bool Drags { get; }

    public ComponentCopier Copier => _copier ??= ComponentCopier.For(_type);

    /// <summary>Pause, resume and quit.</summary>
    public bool HearsOfPauses { get; }

    public bool HearsOfEnd { get; }

    public bool IsCreated { get; }

    public bool IsSwitched { get; }

    public bool HasFrameHooks => Updates || Starts || LateUpdates || DrawsGui || HearsOfPauses;

    public static ComponentClass Of(Type type) => All.GetOrAdd(type, static t => new ComponentClass(t));

    /// <summary>False when the class has no such method without arguments.</summary>
    public bool Call(Component target, string method)
    {
        var invoker = Plain(method);
        invoker?.Invoke(target);
        return invoker is not null;
    }

    public IEnumerator? Iterate(Component target, string method) => Plain(method)?.Invoke(target) as IEnumerator;

    /// <summary>The method of that name that takes one <typeparamref name="T"/>, bound to the target.</summary>
    public Action<T>? Bind<T>(Component target, string method) =>
        _withArgument.GetOrAdd((method, typeof(T)), key => Find(key.Item1, key.Item2))?.CreateDelegate<Action<T>>(target);

    private MethodInvoker? Plain(string method) =>
        _plain.GetOrAdd(method, name => Find(name) is { } found ? MethodInvoker.Create(found) : null);

    private MethodInfo? Find(string name, params Type[] arguments)
    {
        for (var type = _type; type is not null && type != typeof(object); type = type.BaseType)
        {
            if (type.GetMethod(name, Members, arguments) is { } method)
            {
                return method;
            }
        }

        return null;
    }

    private bool Overrides(string hook)
    {
        for (var type = _type; type is not null && type != typeof(Component); type = type.BaseType)
        {
            if (type.GetMember(hook, MemberTypes.Method, Members).Length > 0)
            {
                return true;
            }
        }

        return false;
    }
}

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
