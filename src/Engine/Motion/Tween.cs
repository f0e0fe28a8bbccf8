namespace Brimoth.Engine;

/// <summary>
/// Carries one value of its node from a start to an end, on time that ignores the time scale. One of a kind per node:
/// beginning again restarts it. Switched off or hidden it stands still.
/// </summary>
public abstract class Tween : Component, IMoving
{
    [NotCopied]
    private double _elapsed;

    public float Duration { get; set; } = 1;

    /// <summary>Seconds that the value waits at its old place first.</summary>
    public float Delay { get; set; }

    public Easing Easing { get; set; }

    public Wrap Wrap { get; set; }

    /// <summary>For templates: starts whenever the node becomes active.</summary>
    public bool PlayOnEnable { get; set; }

    /// <summary>Runs at the end, once for each start; handlers may begin the tween anew.</summary>
    public Action<Tween>? Finished { get; set; }

    [field: NotCopied]
    public bool IsPlaying { get; private set; }

    /// <summary>Progress from 0 to 1, not eased.</summary>
    public float Factor => Duration <= 0 ? 1 : (float)Math.Clamp((_elapsed - Delay) / Duration, 0, 1);

    /// <summary>Rewinds and plays.</summary>
    public void Restart()
    {
        _elapsed = 0;
        IsPlaying = true;
        if (Duration <= 0 && Delay <= 0)
        {
            Finish();
            return;
        }

        if (Delay <= 0)
        {
            Apply(Easing.At(0));
        }

        App.Motion.Add(this);
    }

    /// <summary>The end value at once, and the end handlers.</summary>
    public void Finish()
    {
        if (IsPlaying)
        {
            IsPlaying = false;
            _elapsed = Delay + Duration;
            Apply(1);
            Finished?.Invoke(this);
        }
    }

    /// <summary>Leaves the value where it is; no handler runs.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>The eased progress; may pass 1 on the way.</summary>
    protected abstract void Apply(float factor);

    protected static T Start<T>(Node node, float duration, Easing easing, float delay, Action<T> setUp) where T : Tween, new()
    {
        var tween = node.GetOrAdd<T>();
        tween.Duration = duration;
        tween.Delay = delay;
        tween.Easing = easing;
        tween.Wrap = Wrap.Once;
        tween.Finished = null;
        tween.Enabled = true;
        setUp(tween);
        tween.Restart();
        return tween;
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
        {
            Restart();
        }
    }

    bool IMoving.Move()
    {
        if (!IsPlaying)
        {
            return false;
        }

        _elapsed += Time.RealDelta;
        var time = _elapsed - Delay;
        if (time < 0)
        {
            return true;
        }

        if (Wrap == Wrap.Once && time >= Duration)
        {
            Finish();
            return IsPlaying;
        }

        Apply(Easing.At(Wrap.At(time / Math.Max(Duration, 1e-5f))));
        return true;
    }
}
