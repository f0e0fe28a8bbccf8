namespace Brimoth;

internal static class UnitRole
{
    /// <summary>Tells a unit from the pool what it is in its next life. <see cref="BattleObjectHero.Init"/> reads these marks.</summary>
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
