/*
 * Runs nested iterators as one sequence: Advance checks whether the current wait is over, then
 * steps the iterator on top of the stack until it yields something other than another iterator.
 * RoutineRunner calls it once at the start and again in its passes. At its end, on Stop or on an
 * exception, the routine sets IsDone and leaves its owner's list.
 */
using System.Collections;

namespace Brimoth.Engine;

/// <summary>A running iterator. Yield a routine to wait for its end.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly App _app;
    private object? _wait;
    private double _waited;

    /// <summary>The frame in which it began to wait.</summary>
    private long _frame = -1;

    internal Routine(App app, Component owner, IEnumerator steps)
    {
        _app = app;
        Owner = owner;
        _steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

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
        try
        {
            if (!IsDone && IsWaitOver() && !RunToNextWait())
            {
                Stop();
            }
        }
        catch (Exception e)
        {
            _app.Log.Error($"{Owner.Node}: a routine of {Owner.GetType().Name} failed.", e);
            Stop();
        }
    }

    /// <summary>False at the routine's end, and when one of its steps has stopped it.</summary>
    private bool RunToNextWait()
    {
        while (_steps.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
            {
                _steps.Pop();
            }
            else if (IsDone)
            {
                return false;
            }
            else if (steps.Current is IEnumerator inner)
            {
                // The inner iterator starts in this same call, and its parent resumes in the call
                // that ends it, so nesting costs no frame.
                _steps.Push(inner);
            }
            else
            {
                (_wait, _waited, _frame) = (steps.Current, 0, _app.Frame);
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// An end-of-frame wait skips the frame check, as it may fall due in the very frame that
    /// yielded it. Others need a later frame: Seconds(0.5) at 0.2 a frame is over on the third, at
    /// 0.6.
    /// </summary>
    private bool IsWaitOver() => WaitsForEndOfFrame || (_app.Frame > _frame && _wait switch
    {
        Wait wait => wait.IsOver(_app.Time, ref _waited),
        Routine routine => routine.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    });
}
