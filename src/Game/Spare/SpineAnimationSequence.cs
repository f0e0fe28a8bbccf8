namespace Brimoth;

/// <summary>Plays one animation of the figure at or below its node, then calls back or destroys the node.</summary>
public sealed class SpineAnimationSequence : Component
{
    [NotCopied]
    private Action<Node>? _animationSequenceCallback;

    private Rig? _skeletonAnimation;

    /// <summary>Replaces the node's running sequence, whose callback is dropped.</summary>
    public static SpineAnimationSequence Add(Node target)
    {
        target.Get<SpineAnimationSequence>()?.Destroy();
        return target.Add<SpineAnimationSequence>();
    }

    public void Play(string animation, Action<Node>? callback = null)
    {
        if (_skeletonAnimation is not { } rig)
        {
            return;
        }

        _animationSequenceCallback = callback;
        rig.Completed -= Completed;
        rig.Play(animation, loop: false);
        rig.Completed += Completed;
    }

    protected override void OnCreate() => _skeletonAnimation = Node.GetBelow<Rig>();

    private void Completed(Rig rig, string animation)
    {
        rig.Completed -= Completed;
        if (!this.Alive())
        {
            return;
        }

        if (_animationSequenceCallback is { } callback)
        {
            callback(Node);
        }
        else
        {
            Node.Destroy();
        }
    }
}
