/*
 * Lends out pooled nodes for loot. AddDropItem puts them in the caller's list, and AckDropItem
 * sends them to the hero and back into the pool. The caller must empty its list after that, or a
 * node could enter the pool twice and serve two drops at once.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The loot that lies on the field until the server has paid it. Drops beyond the pool's size are not shown.</summary>
public sealed class DropItems(BattleData battle)
{
    private const int PoolSize = 500;
    private const float ScatterSeconds = 0.3f;
    private const float ScatterHeight = 60;
    private const float ScatterRange = 30;
    private const float CollectSeconds = 0.15f;

    private readonly Stack<Node> _dropObjPool = new();
    /// <summary>
    /// Counts the nodes created, lying or free; it never falls, so it caps the total at PoolSize.
    /// </summary>
    private int _made;

    /// <summary>Lets the rewards jump out of a point, and appends their nodes to <paramref name="drops"/>.</summary>
    public void AddDropItem(List<ItemReward> rewards, Vector3 position, List<Node> drops)
    {
        var start = position with { Z = 0 };
        foreach (var reward in rewards)
        {
            // The remaining rewards get no node, so the list can be shorter than the rewards.
            if (FindPool() is not { } drop)
            {
                return;
            }

            drop.SetActive(true);
            drop.SetItemIcon("Icon", reward._itemId);
            drop.Require<ClipPlayer>().Play("Ani_DropItem_Drop");
            // Nothing happens on landing: the drop lies there until AckDropItem collects it.
            TweenJump.Begin(drop, ScatterSeconds, start, start + new Vector3(RandomOffset(), RandomOffset(), 0), ScatterHeight)
                .SetEndDelegate(null);
            drops.Add(drop);
        }
    }

    public void AckDropItem(List<Node> drops)
    {
        if (drops.Count > 0)
        {
            Battle.PlayBattleSE("Sound/SE/", "SE_Coin");
        }

        foreach (var drop in drops)
        {
            if (battle.User is { } hero)
            {
                drop.Require<ClipPlayer>().Play("Ani_DropItem_Get");
                // Starts from the present position, so a drop paid in mid-jump turns from there.
                TweenJump.Begin(drop, CollectSeconds, drop.Position, hero.Position, height: 0)
                    .SetEndDelegate((node, _, _) => EndTarget(node));
            }
            else
            {
                EndTarget(drop);
            }
        }
    }

    /// <summary>
    /// A roll of 0 gives -30, 0.5 gives 0, and the top stays just below 30.
    /// </summary>
    private static float RandomOffset() => ((App.Current.VisualRandom.NextSingle() * 2) - 1) * ScatterRange;

    private Node? FindPool()
    {
        // A failed pop leaves drop null, which is the answer once all 500 exist and none is free.
        if (_dropObjPool.TryPop(out var drop) || _made == PoolSize)
        {
            return drop;
        }

        drop = battle._battleZoneRoot.AddChild(BattlePrefab.Get("Prefab_DropItem"));
        drop.Name = $"{_made++}";
        return drop;
    }

    private void EndTarget(Node drop)
    {
        drop.SetActive(false);
        _dropObjPool.Push(drop);
    }
}
