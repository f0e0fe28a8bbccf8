/*
 * Plays states of the node's Rig as a sequence. A clip state is not at hand here, so Begin times
 * the first pass itself: it raises a flag and has EndPass lower it after the state's length.
 */
namespace Brimoth;

/// <summary>A sequence of the states of the node's figure. A state that the figure lacks is skipped.</summary>
public sealed class AnimatorSequence : SequenceBase
{
    private Rig? _animator;
    private bool _isInFirstPass;

    protected override bool CanPlay => _animator.Alive();

    protected override bool IsInFirstPass => _isInFirstPass;

    protected override bool Repeats => CharacterResBase.IsLoopAnimation(_animator!.Current);

    /// <inheritdoc cref="AnimationSequence.Add"/>
    public static AnimatorSequence Add(Node target)
    {
        target.Get<AnimatorSequence>()?.Destroy();
        return target.Add<AnimatorSequence>();
    }

    protected override void OnCreate() => _animator = Node.Get<Rig>();

    protected override void Begin(string name)
    {
        // Drops the EndPass still pending from the previous state, which would cut the new pass
        // short.
        CancelInvoke();
        _isInFirstPass = _animator!.Has(name);
        if (_isInFirstPass)
        {
            _animator.Play(name, CharacterResBase.IsLoopAnimation(name));
            // A state of 2 seconds at speed 2 ends its pass after 1 second.
            Invoke(EndPass, _animator.Seconds(name) / _animator.Speed);
        }
    }

    private void EndPass() => _isInFirstPass = false;
}
