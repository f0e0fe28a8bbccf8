using System.Collections;

namespace Brimoth.Engine;

/// <summary>What a routine yields to wait for something else than the next frame.</summary>
public sealed class Wait
{
    private readonly Func<App, double, bool> _isOver;

    private Wait(Func<App, double, bool> isOver) => _isOver = isOver;

    /// <summary>The end of this frame, after drawing.</summary>
    public static Wait EndOfFrame { get; } = new((_, _) => true);

    public static Wait Seconds(float seconds) => new((app, since) => app.Time.Now - since >= seconds);

    public static Wait Until(Func<bool> condition) => new((_, _) => condition());

    /// <summary>Seconds that ignore the time scale.</summary>
    public static Wait RealSeconds(float seconds)
    {
        var left = (double)seconds;
        return new((app, _) => (left -= app.Time.RealDelta) <= 0);
    }

    internal bool IsOver(App app, double since) => _isOver(app, since);
}

/// <summary>A running iterator. Yield a routine to wait for its end.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly App _app;
    private object? _wait;
    private double _since;

    internal Routine(App app, Component owner, IEnumerator steps, string? name)
    {
        _app = app;
        Owner = owner;
        Name = name;
        _steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    internal string? Name { get; }

    internal bool WaitsForEndOfFrame => _wait == Wait.EndOfFrame;

    public void Stop()
    {
        if (!IsDone)
        {
            IsDone = true;
            Owner.Routines?.Remove(this);
        }
    }

    internal void Advance()
    {
        if (IsDone)
        {
            return;
        }

        try
        {
            if (!IsOver())
            {
                return;
            }

            while (_steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    _steps.Pop();
                    continue;
                }

                // The step itself may have stopped the routine.
                if (IsDone)
                {
                    return;
                }

                if (steps.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }

                _wait = steps.Current;
                _since = _app.Time.Now;
                return;
            }
        }
        catch (Exception e)
        {
            _app.Log.Error($"{Owner.Node}: a routine of {Owner.GetType().Name} failed.", e);
        }

        Stop();
    }

    private bool IsOver() => _wait switch
    {
        null => true,
        Wait wait => wait.IsOver(_app, _since),
        Routine routine => routine.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    };
}

internal sealed class RoutineRunner(App app)
{
    private readonly List<Routine> _all = [];

    public Routine Start(Component owner, IEnumerator steps, string? name)
    {
        var routine = new Routine(app, owner, steps, name);
        (owner.Routines ??= []).Add(routine);
        routine.Advance();
        if (!routine.IsDone)
        {
            _all.Add(routine);
        }

        return routine;
    }

    /// <summary>Routines started in this step already ran up to their first wait; they go on in the next frame.</summary>
    public void Run(bool endOfFrame)
    {
        var count = _all.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _all[i];
            if (routine.WaitsForEndOfFrame == endOfFrame && routine.Owner.Node.ActiveInHierarchy)
            {
                routine.Advance();
            }
        }

        _all.RemoveAll(static r => r.IsDone);
    }
}
