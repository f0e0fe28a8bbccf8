/*
 * Carries the base values that a fight starts from, before any bonus is applied. Read builds a
 * filled object from the configuration, and BattleCalcData replaces its default object with that
 * one in Init. Until then the initial values given here are in force.
 */
namespace Brimoth;

/// <summary>The configured base values of every fight, which combat power weighs too.</summary>
public sealed class BattleSettings
{
    /// <summary>
    /// A share and not a percentage: BattleCalcData multiplies it by 100, so the default of 1 makes
    /// the first tier certain unless a bonus changes it.
    /// </summary>
    public double _criticalPercentage = 1;
    /// <summary>
    /// A factor on the damage. The factors of the tiers reached multiply: 2 here and 1.5 for the
    /// second tier make 3.
    /// </summary>
    public double _criticalDamage = 1;
    public double _critical2Percentage = 1;
    public double _critical2Damage = 1;
    public double _critical3Percentage = 1;
    public double _critical3Damage = 1;
    /// <summary>
    /// Together with _maxDamage the limits of the random factor on a hit. Equal limits, as in the
    /// defaults, give no spread.
    /// </summary>
    public double _minDamage = 1;
    public double _maxDamage = 1;

    /// <summary>
    /// BattleCalcData evaluates only the critical and spread values above; this one and those below
    /// are reached through its Settings.
    /// </summary>
    public double _hpRegain = 1;
    public double _hpRegainMaxPercentage = 1;
    public double _hpMonsterKillRegain = 1;
    public double _hpMonsterKillRegainMaxPercentage = 1;
    public double _mpRegain = 1;
    public double _mpRegainMaxPercentage = 1;
    public double _mpMonsterKillRegain = 1;
    public double _mpMonsterKillRegainMaxPercentage = 1;
    public double _hpRecoverPerHit = 1;
    public double _hpRecoverPerHitMaxPercentage = 1;
    public double _mpRecoverPerHit = 1;
    public double _mpRecoverPerHitMaxPercentage = 1;

    /// <summary>Enemies within this distance of the hero count as near.</summary>
    public float _nearCheckRangeCF = 1;

    /// <summary>Seconds that must pass between two skills whose cool time is skipped.</summary>
    public float _flashingCoolDown = 10;

    /// <summary>
    /// Each key is the field's name without the underscore. A new field needs its own line here, or
    /// it silently keeps its initial value, as _flashingCoolDown would stay at 10. Each call makes
    /// a new object, so one read earlier does not follow later changes.
    /// </summary>
    public static BattleSettings Read(DesignGameConfig config) => new()
    {
        _criticalPercentage = config.GetGameConfigDouble("criticalPercentage"),
        _criticalDamage = config.GetGameConfigDouble("criticalDamage"),
        _critical2Percentage = config.GetGameConfigDouble("critical2Percentage"),
        _critical2Damage = config.GetGameConfigDouble("critical2Damage"),
        _critical3Percentage = config.GetGameConfigDouble("critical3Percentage"),
        _critical3Damage = config.GetGameConfigDouble("critical3Damage"),
        _minDamage = config.GetGameConfigDouble("minDamage"),
        _maxDamage = config.GetGameConfigDouble("maxDamage"),
        _hpRegain = config.GetGameConfigDouble("hpRegain"),
        _hpRegainMaxPercentage = config.GetGameConfigDouble("hpRegainMaxPercentage"),
        _hpMonsterKillRegain = config.GetGameConfigDouble("hpMonsterKillRegain"),
        _hpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("hpMonsterKillRegainMaxPercentage"),
        _mpRegain = config.GetGameConfigDouble("mpRegain"),
        _mpRegainMaxPercentage = config.GetGameConfigDouble("mpRegainMaxPercentage"),
        _mpMonsterKillRegain = config.GetGameConfigDouble("mpMonsterKillRegain"),
        _mpMonsterKillRegainMaxPercentage = config.GetGameConfigDouble("mpMonsterKillRegainMaxPercentage"),
        _hpRecoverPerHit = config.GetGameConfigDouble("hpRecoverPerHit"),
        _hpRecoverPerHitMaxPercentage = config.GetGameConfigDouble("hpRecoverPerHitMaxPercentage"),
        _mpRecoverPerHit = config.GetGameConfigDouble("mpRecoverPerHit"),
        _mpRecoverPerHitMaxPercentage = config.GetGameConfigDouble("mpRecoverPerHitMaxPercentage"),
        _nearCheckRangeCF = config.GetGameConfigFloat("nearCheckRangeCF"),
        _flashingCoolDown = config.GetGameConfigFloat("flashingCoolDown"),
    };
}
