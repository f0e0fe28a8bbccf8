using System.Collections;

namespace Brimoth;

/// <summary>
/// Plays clips of its node one after another. With a callback it then hands the node back; without one the node is
/// destroyed, unless the last clip repeats. Without clips to play nobody is called, ever.
/// </summary>
public sealed class AnimationSequence : Component
{
    private readonly List<string> _animationList = [];
    private Action<Node>? _animationSequenceCallback;
    private ClipPlayer? _animation;
    private float _delayTime;

    [NotCopied]
    private Routine? _run;

    /// <summary>A sequence runs or waits for its delay.</summary>
    public bool IsPlaying => _delayTime > 0 || _run is { IsDone: false };

    /// <summary>A fresh one; what the node played before ends without callback.</summary>
    public static AnimationSequence Add(Node target)
    {
        target.Get<AnimationSequence>()?.Destroy();
        return target.Add<AnimationSequence>();
    }

    /// <summary>Plays the node's default clip.</summary>
    public static AnimationSequence AddAuto(Node target, Action<Node>? callback)
    {
        var sequence = Add(target);
        sequence.PlayAuto(callback);
        return sequence;
    }

    public void PlayAuto(Action<Node>? callback)
    {
        if (_animation is { Default.Length: > 0 } player)
        {
            PlaySequence(player.Default, callback);
        }
    }

    public void PlaySequence(string clip, Action<Node>? callback = null) => PlaySequence([clip], 0, callback);

    public void PlaySequence(string clip, float delay, Action<Node>? callback = null) => PlaySequence([clip], delay, callback);

    public void PlaySequence(IReadOnlyList<string> clips, Action<Node>? callback = null) => PlaySequence(clips, 0, callback);

    public void PlaySequence(IReadOnlyList<string> clips, float delay, Action<Node>? callback = null)
    {
        _run?.Stop();
        _animationSequenceCallback = callback;
        _animationList.Clear();
        _animationList.AddRange(clips);
        _delayTime = delay;
        if (delay <= 0)
        {
            Play();
        }
    }

    protected override void OnCreate() => _animation = Node.Get<ClipPlayer>();

    protected override void OnUpdate()
    {
        if (_delayTime > 0 && (_delayTime -= App.Time.Delta) <= 0)
        {
            _delayTime = 0;
            Play();
        }
    }

    private void Play()
    {
        if (!_animation.Alive() || _animationList.Count == 0)
        {
            Destroy();
            return;
        }

        if (!Node.ActiveInHierarchy)
        {
            Node.SetActive(true);
        }

        _run = StartRoutine(PlayAll(_animation));
    }

    private IEnumerator PlayAll(ClipPlayer player)
    {
        ClipState? state = null;
        foreach (var clip in _animationList.ToArray())
        {
            state = player.Play(clip);
            do
            {
                yield return Wait.EndOfFrame;
            }
            while (state is { IsPlaying: true, Progress: < 1 });
        }

        if (_animationSequenceCallback is { } callback)
        {
            callback(Node);
            Destroy();
        }
        else if (state is null or { Wrap: Wrap.Once })
        {
            Node.Destroy();
        }
        else
        {
            Destroy();
        }
    }
}
