namespace Brimoth.GameServer;

/// <summary>The stats of an account's battle hero, as far as rules of the server ask for them.</summary>
public sealed class HeroStats : IStatOwner
{
    private readonly IStatOwner? _hero;

    public HeroStats(Account account, Func<int, long> count) =>
        _hero = new AccountBonuses(account, count).FindBattleHero(account.User._partySlot);

    public double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null) =>
        _hero?.GetStat(functionType, baseValue, compareValue, stage) ?? baseValue;

    public float GetAttackDistance() => _hero?.GetAttackDistance() ?? 0;
}
