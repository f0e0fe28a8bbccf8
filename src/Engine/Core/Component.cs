using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>Behaviour on one node. Fields may be filled by a template; see <see cref="Copier"/> for what a copy keeps.</summary>
public abstract class Component
{
    private bool _created;
    private bool _enabled = true;
    private bool _running;
    internal bool Started;
    internal List<DelayedCall>? Calls;
    internal List<Routine>? Routines;

    private ComponentClass? _class;

    public Node Node { get; internal set; } = null!;

    internal ComponentClass Class
    {
        get => _class ??= ComponentClass.Of(GetType());
        set => _class = value;
    }

    /// <summary>Its copy while the tree around is copied.</summary>
    internal Component? Twin { get; set; }

    public bool IsDestroyed { get; private set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled != value)
            {
                _enabled = value;
                RefreshEnabled();
                Node?.App?.Painter.StructureChanged();
            }
        }
    }

    /// <summary>Enabled, on a node that is active in the hierarchy.</summary>
    public bool IsRunning => _running;

    protected App App => Node.App ?? throw new InvalidOperationException($"{GetType().Name} is not in a running game.");

    // ---- Hooks

    /// <summary>Inside Add or AddChild, before the caller's next line; also on hidden nodes.</summary>
    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    protected internal virtual void OnDisable() { }

    /// <summary>Once, right before the first <see cref="OnUpdate"/>.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    /// <summary>At the end of the frame of the destruction.</summary>
    protected internal virtual void OnDestroy() { }

    protected internal virtual void OnPause() { }

    protected internal virtual void OnResume() { }

    protected internal virtual void OnQuit() { }

    /// <summary>After everything is drawn: one tinted full-screen quad, or plain text.</summary>
    protected internal virtual void OnGui(Gui gui) { }

    /// <summary>The pointer went down on this node, or up again wherever it is then.</summary>
    protected internal virtual void OnPress(bool pressed) { }

    /// <summary>The pointer moved by <paramref name="delta"/> design units while this node is pressed.</summary>
    protected internal virtual void OnDrag(Vector2 delta) { }

    protected internal virtual void OnClick() { }

    /// <summary>The wheel turned over this node; positive is up. True when it was used.</summary>
    protected internal virtual bool OnWheel(float notches) => false;

    // ---- Lifecycle

    internal void CopyEnabledFrom(Component other) => _enabled = other._enabled;

    internal void Create()
    {
        if (_created || IsDestroyed)
        {
            return;
        }

        _created = true;
        Node.App!.Register(this);
        if (Class.HasCreateHook)
        {
            Node.App.Guard(this, static c => c.OnCreate());
        }
    }

    internal void RefreshEnabled()
    {
        var running = _created && _enabled && !IsDestroyed && Node.ActiveInHierarchy;
        if (running == _running)
        {
            return;
        }

        _running = running;
        if (Class.HasEnableHooks)
        {
            Node.App?.Guard(this, running ? static c => c.OnEnable() : static c => c.OnDisable());
        }
    }

    internal void MarkDestroyed(App? app)
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        CancelInvoke();
        StopAllRoutines();
        if (_created)
        {
            app?.Unregister(this, _running);
        }

        _running = false;
    }

    /// <summary>Removes this component alone; the node stays.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        var app = Node.App;
        Node.Remove(this);
        MarkDestroyed(app);
    }

    // ---- Delayed calls, on scaled time. A call outlives the hiding of its node, not its component.

    /// <summary>
    /// Calls the method after <paramref name="seconds"/>, never in the frame of this call. Calls of equal due time run in
    /// the order in which they were made. Only a named method can be found again by <see cref="IsInvoking"/> and
    /// <see cref="CancelInvoke"/>: two lambdas are never the same.
    /// </summary>
    public void Invoke(Action method, float seconds) => App.Calls.Add(this, method, seconds, 0, real: false);

    /// <summary>The same on time that ignores the time scale.</summary>
    public void InvokeReal(Action method, float seconds) => App.Calls.Add(this, method, seconds, 0, real: true);

    public void InvokeRepeating(Action method, float seconds, float interval) =>
        App.Calls.Add(this, method, seconds, Math.Max(interval, 1e-5f), real: false);

    public bool IsInvoking(Action method)
    {
        foreach (var call in CollectionsMarshal.AsSpan(Calls))
        {
            if (call.Method == method)
            {
                return true;
            }
        }

        return false;
    }

    public void CancelInvoke(Action? method = null)
    {
        for (var i = (Calls?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (method is null || Calls![i].Method == method)
            {
                Calls![i].IsCancelled = true;
                Calls.RemoveAt(i);
            }
        }
    }

    // ---- Routines: iterators that wait across frames

    /// <summary>
    /// Runs the part up to the first wait at once. Yield null for the next frame, a <see cref="Wait"/>, another
    /// iterator or routine, or a task. A routine is suspended while its node is hidden.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => App.RoutineRunner.Start(this, steps);

    public void StopAllRoutines()
    {
        for (var i = (Routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            Routines![i].Stop();
        }
    }
}
