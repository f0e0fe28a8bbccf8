namespace Brimoth;

/// <summary>In a passive world the player's side can't aim at the boss while one of its guards lives.</summary>
internal static class BossGuard
{
    public static bool Protects(BattleObjectBase attacker, List<BattleObjectBase> candidates) =>
        attacker._isUser && attacker.MapType == DesignWorld.Data.WorldMapType.Passive
        && candidates.Exists(static unit => unit is { _isDeath: false, _isBoss: false });

    public static void RemoveProtected(BattleObjectBase attacker, List<BattleObjectBase> candidates)
    {
        if (Protects(attacker, candidates))
        {
            candidates.RemoveAll(static unit => unit._isBoss);
        }
    }
}
