namespace Brimoth;

/// <summary>In a passive world the player's side can't aim at the boss while one of its guards lives.</summary>
internal static class BossGuard
{
    public static bool Protects(BattleObjectBase attacker) => attacker._isUser && IsAlive(attacker._battleData);

    /// <summary>Whether a boss can't be hit now.</summary>
    public static bool IsAlive(BattleData battle) =>
        battle.Rules.Mode == WorldRules.ModeKind.Passive && battle.GetEnemyList().Any(static enemy => !enemy._isBoss);

    public static void RemoveProtected(BattleObjectBase attacker, List<BattleObjectBase> candidates)
    {
        if (Protects(attacker))
        {
            candidates.RemoveAll(static unit => unit._isBoss);
        }
    }
}
