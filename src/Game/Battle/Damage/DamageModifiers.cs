/*
 * Turns the raw attack of a hit into the damage that DamageIntake charges. Apply draws the spread
 * first and then branches by side: OnUser lowers the damage and may block or avoid it, while
 * OnEnemy raises it. The result of each step is the input of the next, so changing their order
 * changes the outcome.
 */
namespace Brimoth;

/// <summary>Applies the random spread and the player's damage bonuses, which differ by the side that is hit.</summary>
internal static class DamageModifiers
{
    /// <summary>The share of its damage that a blocked hit keeps.</summary>
    private const double BlockedShare = 0.3;

    public static Result Apply(BattleObjectBase unit, in Hit hit)
    {
        var battle = unit._battleData;
        var attack = hit.Attack;
        if (hit is { HasSpread: true, Attacker: not null, Attack: > 0 })
        {
            // The spread cannot take a hit below 1: an attack of 1 with a factor of 0.8 still
            // deals 1.
            attack = Math.Max(attack * battle._battleCalcData.GetRandomDamage(battle._designStage, hit.Attacker, unit), 1);
        }

        var result = unit._isUser ? OnUser(unit, attack) : new(OnEnemy(unit, hit.Attacker, attack));
        // Zeroed only at the end, so a shadow's hit keeps its block and avoid marks.
        return hit.IsFromShadow ? result with { Damage = 0 } : result;
    }

    private static Result OnUser(BattleObjectBase unit, double attack)
    {
        // A shadow takes no damage and shows neither a block nor an avoidance.
        if (unit._isShadowUser)
        {
            return default;
        }

        var calc = unit._battleData._battleCalcData;
        if (attack > 0)
        {
            attack = calc.GetHPPercentDamageValue(FunctionType.hp_percent_damage_down, attack, unit._hpMax);
            attack = calc.GetEmergencyDamageValue(attack, unit._hp, unit._hpMax);
            attack = calc.GetMaximumDamage(attack, unit._hpMax);
        }

        attack = calc.GetAroundDamageValue(FunctionType.around_damage_down_more, attack, unit._battleData.GetNearEnemy());
        // Judged by the full damage, whereas avoidance below is judged by what the block has left:
        // 100 is tested here, and 30 there.
        var isBlocked = calc.IsBlock(attack, unit._hpMax);
        if (isBlocked)
        {
            attack *= BlockedShare;
        }

        var isAvoided = calc.IsAvoid(attack, unit._hpMax);
        return new(isAvoided ? 0 : attack, isBlocked, isAvoided);
    }

    private static double OnEnemy(BattleObjectBase unit, BattleObjectBase? attacker, double attack)
    {
        if (attack <= 0)
        {
            return attack;
        }

        var battle = unit._battleData;
        var calc = battle._battleCalcData;
        attack = calc.GetNormalMonsterDamageUp(attack, battle._designStage, unit);
        attack = calc.GetBossMonsterDamageUp(attack, battle._designStage, unit);
        if (attacker is { _isUser: true })
        {
            // Passes the count before raising it: the first hit passes 0 and stays unchanged, the
            // second passes 1.
            attack = calc.GetContinualHitValue(attack, unit._continualHitCount++);
        }

        var nearEnemy = battle.GetNearEnemy();
        attack = calc.GetHPPercentDamageValue(FunctionType.hp_percent_damage_up, attack, unit._hpMax);
        attack = calc.GetAroundDamageValue(FunctionType.around_damage_up_under, attack, nearEnemy);
        attack = calc.GetAroundDamageValue(FunctionType.around_damage_up_more, attack, nearEnemy);
        // Both bonuses read the attacker's own state, so a hit without one skips them. Its
        // _hitTime goes back to 0 in DamageIntake when it takes damage itself.
        return attacker is null ? attack : calc.GetTimeHitAttack(calc.GetHPOverAttack(attack, attacker.HPRatio), attacker._hitTime);
    }

    public readonly record struct Result(double Damage, bool IsBlocked = false, bool IsAvoided = false);
}
