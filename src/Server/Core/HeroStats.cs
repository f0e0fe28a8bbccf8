namespace Brimoth.GameServer;

/// <summary>The stats of an account's battle hero, as far as rules of the server ask for them.</summary>
public sealed class HeroStats : IStatOwner
{
    public double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null) => baseValue;

    public float GetAttackDistance() => 0;
}
