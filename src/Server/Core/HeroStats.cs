namespace Brimoth.GameServer;

/// <summary>The stats of an account's battle hero; without one, nothing is changed by any bonus.</summary>
public sealed class HeroStats(IStatOwner? hero) : IStatOwner
{
    public double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null) =>
        hero?.GetStat(functionType, baseValue, compareValue, stage) ?? baseValue;

    public float GetAttackDistance() => hero?.GetAttackDistance() ?? 0;
}
