namespace Brimoth;

/// <summary>Prepares a unit that was taken from the pool.</summary>
internal static class UnitRole
{
    /// <summary>Assigns a pooled unit its battle and role. <see cref="BattleObjectHero.Init"/> reads these fields.</summary>
    public static BattleObjectHero Join(
        this BattleObjectHero unit, BattleData battle, int respawnIndex, long createNum = 0, bool isShadowUser = false, bool isBoss = false)
    {
        unit._battleData = battle;
        unit._respawnIndex = respawnIndex;
        unit._createNum = createNum;
        unit._isShadowUser = isShadowUser;
        unit._isBoss = isBoss;
        return unit;
    }
}
