namespace Brimoth;

/// <summary>Regenerates the hit points and mana of a hero of the player's side: each second, with each kill and with each hit.</summary>
public sealed class UnitRecovery(BattleObjectHero unit)
{
    private const float HealInterval = 1;

    private float _healCoolTime;

    private BattleSettings Config => unit._battleData._battleCalcData.Settings;

    private bool Recovers => unit is { _isUser: true, _isDeath: false, IsCompanion: false };

    public void Reset() => _healCoolTime = 0;

    /// <summary>At most once a frame; the rest of the time carries over.</summary>
    public void Heal(float deltaTime)
    {
        if (!Recovers || (_healCoolTime += deltaTime) < HealInterval)
        {
            return;
        }

        _healCoolTime -= HealInterval;
        Regain(
            new(FunctionType.heal_hp, Config._hpRegain, FunctionType.heal_hp_percentage, Config._hpRegainMaxPercentage),
            new(FunctionType.heal_mp, Config._mpRegain, FunctionType.heal_mp_percentage, Config._mpRegainMaxPercentage));
    }

    public void KillHeal() => Regain(
        new(FunctionType.killheal_hp, Config._hpMonsterKillRegain,
            FunctionType.killheal_hp_percentage, Config._hpMonsterKillRegainMaxPercentage),
        new(FunctionType.killheal_mp, Config._mpMonsterKillRegain,
            FunctionType.killheal_mp_percentage, Config._mpMonsterKillRegainMaxPercentage));

    public void AttackHeal() => Regain(
        new(FunctionType.attack_hp, Config._hpRecoverPerHit, FunctionType.attack_hp_percentage, Config._hpRecoverPerHitMaxPercentage),
        new(FunctionType.attack_mp, Config._mpRecoverPerHit, FunctionType.attack_mp_percentage, Config._mpRecoverPerHitMaxPercentage));

    private void Regain(Gain hp, Gain mp)
    {
        if (Recovers)
        {
            unit._hp = Apply(hp, unit._hp, unit._hpMax);
            unit._mp = Apply(mp, unit._mp, unit._mpMax);
            unit.UpdateHP();
        }
    }

    private double Apply(Gain gain, double value, double max) =>
        Math.Min(value + Math.Min(WithBonuses(gain.AmountType, gain.Amount), WithBonuses(gain.CapType, gain.Cap) * max), max);

    private double WithBonuses(FunctionType type, double baseValue) =>
        ContentsFunction.GetValue((int)type, baseValue, unit._character, 0, unit._battleData._designStage);

    /// <summary>An amount, and the share of the maximum that it may not exceed; each with the bonuses that raise it.</summary>
    private readonly record struct Gain(FunctionType AmountType, double Amount, FunctionType CapType, double Cap);
}
