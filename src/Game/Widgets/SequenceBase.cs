using System.Collections;

namespace Brimoth;

/// <summary>
/// Plays motions of its node one after another. With a callback it then hands the node back; without one the node is
/// destroyed, unless the last one repeats. With nothing to play, the callback never runs.
/// </summary>
public abstract class SequenceBase : Component
{
    private readonly List<string> _animationList = [];
    private Action<Node>? _animationSequenceCallback;
    private float _delayTime;

    [NotCopied]
    private Routine? _run;

    /// <summary>A sequence runs or waits for its delay.</summary>
    public bool IsPlaying => _delayTime > 0 || _run is { IsDone: false };

    /// <summary>The node has what plays the motions.</summary>
    protected abstract bool CanPlay { get; }

    /// <summary>Of the motion that was started last.</summary>
    protected abstract bool IsInFirstPass { get; }

    /// <inheritdoc cref="IsInFirstPass"/>
    protected abstract bool Repeats { get; }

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

    protected abstract void Begin(string name);

    protected override void OnUpdate()
    {
        if (_delayTime > 0 && (_delayTime -= Time.Delta) <= 0)
        {
            _delayTime = 0;
            Play();
        }
    }

    private void Play()
    {
        if (!CanPlay || _animationList.Count == 0)
        {
            Destroy();
            return;
        }

        if (!Node.ActiveInHierarchy)
        {
            Node.SetActive(true);
        }

        _run = StartRoutine(PlayAll());
    }

    private IEnumerator PlayAll()
    {
        foreach (var clip in _animationList.ToArray())
        {
            Begin(clip);
            do
            {
                yield return Wait.EndOfFrame;
            }
            while (IsInFirstPass);
        }

        if (_animationSequenceCallback is { } callback)
        {
            callback(Node);
            Destroy();
        }
        else if (!Repeats)
        {
            Node.Destroy();
        }
        else
        {
            Destroy();
        }
    }
}
