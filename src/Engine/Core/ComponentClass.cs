/*
 * Reflects over each component class once and keeps the answers, so that frames and copies need no
 * repeated lookups. Of is the way in: it returns the one cached instance of a type, whose
 * constructor sets the hook flags. App.Register and Unregister use those flags to list a component
 * only where it has a hook to run. Methods called by name are resolved on first use and then kept
 * as invokers.
 */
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

    private ComponentClass(Type type)
    {
        _type = type;
        Updates = Overrides(nameof(Component.OnUpdate));
        Starts = Overrides(nameof(Component.OnStart));
        LateUpdates = Overrides(nameof(Component.OnLateUpdate));
        DrawsGui = Overrides(nameof(Component.OnGui));
        Drags = Overrides(nameof(Component.OnDrag));
        TakesClicks = Overrides(nameof(Component.OnClick));
        HasPauseHooks =
            Overrides(nameof(Component.OnPause)) || Overrides(nameof(Component.OnResume)) || Overrides(nameof(Component.OnQuit));
        // OnDisable counts here because App.FlushDestroyed also raises it, before OnDestroy, for a
        // component that was running when it was destroyed.
        HasDestroyHooks = Overrides(nameof(Component.OnDisable)) || Overrides(nameof(Component.OnDestroy));
        HasCreateHook = Overrides(nameof(Component.OnCreate));
        HasEnableHooks = Overrides(nameof(Component.OnEnable)) || Overrides(nameof(Component.OnDisable));
    }

    public bool Updates { get; }

    public bool Starts { get; }

    public bool LateUpdates { get; }

    public bool DrawsGui { get; }

    public bool Drags { get; }

    public bool TakesClicks { get; }

    /// <summary>
    /// Made at the first copy, so a class that is never copied has no IL generated.
    /// </summary>
    public ComponentCopier Copier => _copier ??= new(_type);

    /// <summary>Pause, resume and quit.</summary>
    public bool HasPauseHooks { get; }

    public bool HasDestroyHooks { get; }

    public bool HasCreateHook { get; }

    public bool HasEnableHooks { get; }

    public bool HasFrameHooks => Updates || Starts || LateUpdates || DrawsGui || HasPauseHooks;

    public static ComponentClass Of(Type type) => All.GetOrAdd(type, static t => new ComponentClass(t));

    public bool Knows(string method) => FindParameterless(method) is not null;

    /// <summary>Calls the most derived method of that name without arguments, if there is one.</summary>
    public void Call(Component target, string method) => FindParameterless(method)?.Invoke(target);

    /// <summary>
    /// A missing name is cached as null too, so asking for it again costs no second walk.
    /// </summary>
    private MethodInvoker? FindParameterless(string method) =>
        _parameterless.GetOrAdd(method, static (name, self) => self.Find(name) is { } found ? MethodInvoker.Create(found) : null, this);

    private MethodInfo? Find(string name)
    {
        // Goes from the class towards its bases, so the most derived method wins; private methods
        // of bases are found as well, since each level is asked for its own.
        for (var type = _type; type is not null && type != typeof(object); type = type.BaseType)
        {
            if (type.GetMethod(name, Members, Type.EmptyTypes) is { } method)
            {
                return method;
            }
        }

        return null;
    }

    private bool Overrides(string hook)
    {
        // Stops before Component, which declares every hook itself and would make each answer
        // true.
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
