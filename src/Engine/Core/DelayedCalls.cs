/*
 * Keeps calls in two queues, one per clock, sorted by due time, and runs them from RunDue. Add
 * also lists each call on its target. A call with IsCancelled set is dropped without running once
 * it reaches the head of its queue.
 */
namespace Brimoth.Engine;

internal sealed class DelayedCall
{
    public required Component Target;
    public required Action Method;
    public required long Frame;
    public required float Interval;
    public required bool Real;
    public bool IsCancelled;
}

/// <summary>Calls that are due later, on scaled and on real time.</summary>
internal sealed class DelayedCalls(App app)
{
    private readonly PriorityQueue<DelayedCall, (double Due, long Order)> _scaled = new();
    private readonly PriorityQueue<DelayedCall, (double Due, long Order)> _real = new();
    private readonly List<(DelayedCall, (double, long))> _deferred = [];
    /// <summary>
    /// Breaks ties: PriorityQueue promises no order for equal priorities, so calls due at the same
    /// time run in the order they were enqueued.
    /// </summary>
    private long _order;

    public void Add(Component target, Action method, float seconds, float interval, bool real)
    {
        if (target.IsDestroyed)
        {
            return;
        }

        var call = new DelayedCall { Target = target, Method = method, Frame = app.Frame, Interval = interval, Real = real };
        (target.Calls ??= []).Add(call);
        Enqueue(call, Now(real) + Math.Max(0, seconds));
    }

    public void RunDue()
    {
        RunDue(_scaled, app.Time.Now);
        RunDue(_real, app.Time.RealNow);
    }

    private void RunDue(PriorityQueue<DelayedCall, (double Due, long Order)> queue, double now)
    {
        while (queue.TryPeek(out var call, out var key) && (key.Due <= now || call.IsCancelled))
        {
            queue.Dequeue();
            if (call.IsCancelled)
            {
                continue;
            }

            // Made in this very step, by a call that ran just now: next frame.
            if (call.Frame >= app.Frame)
            {
                _deferred.Add((call, key));
                continue;
            }

            Run(call, key.Due);
        }

        // Put back only after the loop, which would otherwise take out the same due call without
        // end.
        foreach (var (call, key) in _deferred)
        {
            queue.Enqueue(call, key);
        }

        _deferred.Clear();
    }

    private void Run(DelayedCall call, double due)
    {
        if (call.Interval > 0)
        {
            call.Frame = app.Frame;
            // Counts from the due time, not from now, so lateness doesn't add up: due 1.0,
            // interval 0.5, run at 1.2 gives 1.5. Run at 1.7, it is due again at once, but the new
            // Frame holds it back until the next frame.
            Enqueue(call, due + call.Interval);
        }
        else
        {
            call.Target.Calls?.Remove(call);
        }

        try
        {
            call.Method();
        }
        catch (Exception e)
        {
            app.Log.Error($"{call.Target.Node}: {call.Target.GetType().Name}.{call.Method.Method.Name} failed.", e);
        }
    }

    private void Enqueue(DelayedCall call, double due) =>
        (call.Real ? _real : _scaled).Enqueue(call, (due, _order++));

    private double Now(bool real) => real ? app.Time.RealNow : app.Time.Now;
}
