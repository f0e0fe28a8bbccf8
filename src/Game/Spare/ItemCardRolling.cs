/*
 * Queues rewards and shows them as cards that rise from a common root, one at a time. Init must
 * come first, as it creates that root; PlayRolling then fills the queue and starts Next, which
 * calls itself again after each card.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Lets reward cards rise one after another.</summary>
public sealed class ItemCardRolling : Component
{
    private const float Rise = 100;

    private readonly Queue<ItemReward> _rewards = new();
    private Node? _root;

    public static ItemCardRolling Add(Node obj) => obj.GetOrAdd<ItemCardRolling>();

    /// <summary>The cards begin there.</summary>
    public void Init(Vector3 orgPos)
    {
        _root = Node.AddChild("Rolling");
        _root.Position = orgPos;
    }

    /// <summary>
    /// Does nothing before Init, when there is no root to scale.
    /// </summary>
    public void SetScale(float scale) => _root?.Scale = new Vector3(scale, scale, 1);

    public void PlayRolling(IEnumerable<ItemReward> rewards)
    {
        foreach (var reward in rewards)
        {
            _rewards.Enqueue(reward);
        }

        Invoke(Next, 0.3f);
    }

    private void Next()
    {
        // An empty queue ends the chain. Without a root nothing is dequeued, so the rewards stay
        // queued.
        if (_root is null || !_rewards.TryDequeue(out var reward))
        {
            return;
        }

        var card = ItemCard.Add(_root, reward.GetItem(), baseTouch: true, isCondtion: false).Node;
        TweenPosition.Begin(card, 1, new Vector3(0, Rise, 0));
        TimeBomb.Auto(card, null, 1);
        // Longer than the rise of 1 second, so three cards begin 0.3, 1.5 and 2.7 seconds after
        // PlayRolling without overlapping.
        Invoke(Next, 1.2f);
    }
}
