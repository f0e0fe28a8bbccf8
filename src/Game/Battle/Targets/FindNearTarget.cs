/*
 * Chooses one opponent for a hero by the distance between positions, or null when none qualifies.
 * FindTarget branches by side: a user's unit scans its whole opponent list, while an enemy looks
 * only at the first user and only within its reaction distance. Get has to come first, as it sets
 * the hero from whom the rest is measured.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Picks the opponent that a unit walks to and attacks.</summary>
public sealed class FindNearTarget : Component
{
    private BattleObjectHero _hero = null!;

    public static FindNearTarget Get(BattleObjectHero hero)
    {
        var finder = hero.Node.GetOrAdd<FindNearTarget>();
        finder._hero = hero;
        return finder;
    }

    public BattleObjectBase? FindTarget() => _hero._isUser ? NearestEnemy() : NoticedUser();

    /// <summary>The nearer unit first.</summary>
    public int SortNear(BattleObjectBase a, BattleObjectBase b) => DistanceTo(a).CompareTo(DistanceTo(b));

    private BattleObjectBase? NoticedUser()
    {
        if (_hero.Opponents is not [var user, ..] || DistanceTo(user) > _hero._designCharacter._reactionDistance)
        {
            return null;
        }

        _hero.ShowExclamationMark();
        return user;
    }

    private BattleObjectBase? NearestEnemy()
    {
        // Asked once before the loop, because the answer may need a scan of the enemy list.
        var skipsBosses = BossGuard.Protects(_hero);
        BattleObjectBase? nearest = null;
        var least = float.MaxValue;
        foreach (var enemy in _hero.Opponents)
        {
            var distance = DistanceTo(enemy);
            // Strictly less, so of two equally near enemies the earlier in the list stays chosen.
            if (distance < least && !(skipsBosses && enemy._isBoss))
            {
                (nearest, least) = (enemy, distance);
            }
        }

        return nearest;
    }

    private float DistanceTo(BattleObjectBase unit) => Vector3.Distance(_hero.Position, unit.Position);
}
