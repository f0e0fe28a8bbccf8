using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Brimoth.Engine;

/// <summary>Cached reflection data of a component class: the hooks that it overrides and its methods by name.</summary>
internal sealed class ComponentClass
{
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, ComponentClass> All = new();
    private readonly Type _type;
    private ComponentCopier? _copier;
    private readonly ConcurrentDictionary<string, MethodInvoker?> _parameterless = new();
    private readonly ConcurrentDictionary<(string, Type), MethodInfo?> _withArgument = new();

    private ComponentClass(Type type)
    {
        _type = type;
        Updates = Overrides(nameof(Component.OnUpdate));
        Starts = Overrides(nameof(Component.OnStart));
        LateUpdates = Overrides(nameof(Component.OnLateUpdate));
        DrawsGui = Overrides(nameof(Component.OnGui));
        Drags = Overrides(nameof(Component.OnDrag));
        HasPauseHooks =
            Overrides(nameof(Component.OnPause)) || Overrides(nameof(Component.OnResume)) || Overrides(nameof(Component.OnQuit));
        HasDestroyHooks = Overrides(nameof(Component.OnDisable)) || Overrides(nameof(Component.OnDestroy));
        HasCreateHook = Overrides(nameof(Component.OnCreate));
        HasEnableHooks = Overrides(nameof(Component.OnEnable)) || Overrides(nameof(Component.OnDisable));
    }

    public bool Updates { get; }

    public bool Starts { get; }

    public bool LateUpdates { get; }

    public bool DrawsGui { get; }

    public bool Drags { get; }

    public ComponentCopier Copier => _copier ??= ComponentCopier.For(_type);

    /// <summary>Pause, resume and quit.</summary>
    public bool HasPauseHooks { get; }

    public bool HasDestroyHooks { get; }

    public bool HasCreateHook { get; }

    public bool HasEnableHooks { get; }

    public bool HasFrameHooks => Updates || Starts || LateUpdates || DrawsGui || HasPauseHooks;

    public static ComponentClass Of(Type type) => All.GetOrAdd(type, static t => new ComponentClass(t));

    /// <summary>False when the class has no such method without arguments.</summary>
    public bool Call(Component target, string method)
    {
        var invoker = FindParameterless(method);
        invoker?.Invoke(target);
        return invoker is not null;
    }

    public IEnumerator? Iterate(Component target, string method) => FindParameterless(method)?.Invoke(target) as IEnumerator;

    /// <summary>The method of that name that takes one <typeparamref name="T"/>, bound to the target.</summary>
    public Action<T>? Bind<T>(Component target, string method) =>
        _withArgument.GetOrAdd((method, typeof(T)), key => Find(key.Item1, key.Item2))?.CreateDelegate<Action<T>>(target);

    private MethodInvoker? FindParameterless(string method) =>
        _parameterless.GetOrAdd(method, static (name, self) => self.Find(name) is { } found ? MethodInvoker.Create(found) : null, this);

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
