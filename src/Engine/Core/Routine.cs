using System.Collections;

namespace Brimoth.Engine;

/// <summary>What a routine yields to wait for something else than the next frame. Routines may share one.</summary>
public sealed class Wait
{
    private readonly Func<bool>? _condition;
    private readonly float _seconds;
    private readonly bool _isReal;

    private Wait(float seconds, bool isReal, Func<bool>? condition = null) => (_seconds, _isReal, _condition) = (seconds, isReal, condition);

    /// <summary>The end of this frame, after drawing.</summary>
    public static Wait EndOfFrame { get; } = new(0, isReal: false);

    public static Wait Seconds(float seconds) => new(seconds, isReal: false);

    /// <summary>Seconds that ignore the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new(seconds, isReal: true);

    public static Wait Until(Func<bool> condition) => new(0, isReal: false, condition);

    /// <param name="waited">Seconds so far; a hidden routine's stand still.</param>
    internal bool IsOver(Clock time, ref double waited)
    {
        waited += _isReal ? time.RealDelta : time.Delta;
        return _condition?.Invoke() ?? waited >= _seconds;
    }
}

/// <summary>A running iterator. Yield a routine to wait for its end.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly App _app;
    private object? _wait;
    private double _waited;

    /// <summary>In which it began to wait.</summary>
    private long _frame = -1;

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
                _waited = 0;
                _frame = _app.Frame;
                return;
            }
        }
        catch (Exception e)
        {
            _app.Log.Error($"{Owner.Node}: a routine of {Owner.GetType().Name} failed.", e);
        }

        Stop();
    }

    private bool IsOver() => WaitsForEndOfFrame || (_app.Frame > _frame && _wait switch
    {
        Wait wait => wait.IsOver(_app.Time, ref _waited),
        Routine routine => routine.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    });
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
