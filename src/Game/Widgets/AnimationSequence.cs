/*
 * Plays clips of the node's ClipPlayer as a sequence, telling SequenceBase through three
 * properties whether it can play, is in its first pass and repeats. OnCreate finds the player, and
 * Begin keeps the state of the clip it starts, which the last two properties read.
 */
namespace Brimoth;

/// <summary>A sequence of the node's clips.</summary>
public sealed class AnimationSequence : SequenceBase
{
    private ClipPlayer? _animation;

    [NotCopied]
    private ClipState? _state;

    protected override bool CanPlay => _animation.Alive();

    /// <summary>
    /// False before the first Begin, as there is no state yet.
    /// </summary>
    protected override bool IsInFirstPass => _state is { IsPlaying: true, Progress: < 1 };

    protected override bool Repeats => _state is { Wrap: not Wrap.Once };

    /// <summary>Replaces the node's running sequence, whose callback is dropped.</summary>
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
        // Without a player or a default clip nothing starts, and the callback is not handed on.
        if (_animation is { Default.Length: > 0 } player)
        {
            PlaySequence(player.Default, callback);
        }
    }

    protected override void OnCreate() => _animation = Node.Get<ClipPlayer>();

    protected override void Begin(string name) => _state = _animation!.Play(name);
}
