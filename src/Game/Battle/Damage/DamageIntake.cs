/*
 * Carries one hit through to its end. Take has DamageModifiers work out the damage, lets
 * LoseHitPoints charge shields and hit points, and then feeds the scores, records, labels and
 * skill conditions from the result. DamageRoute decides which of these steps apply to the unit.
 */
using Condition = Brimoth.DesignSkill.Data.Condition;

namespace Brimoth;

/// <summary>Applies a hit to a unit: modifiers, shields, hit points, boss score, labels and death, in that order.</summary>
internal static class DamageIntake
{
    public static void Take(BattleObjectBase unit, in Hit hit)
    {
        var hpBefore = unit._hp;
        var route = DamageRoute.Of(unit);
        var modified = DamageModifiers.Apply(unit, hit);
        var taken = route.PassesThrough ? new ShieldResult(modified.Damage) : LoseHitPoints(unit, modified.Damage);
        if (route.Scores && !hit.IsFromShadow)
        {
            unit._battleData.AddBossDamage(taken.Damage);
        }

        // Must come before the refill below, after which the loss could no longer be seen.
        if (unit._hp < hpBefore)
        {
            unit.AddSkillConditionValue(Condition.DamageTime, 0);
        }

        if (route.IsRestored)
        {
            unit._hp = unit._hpMax;
        }

        if (!unit._isUser && !hit.IsFromShadow)
        {
            // Damage beyond the last hit point is normally not recorded: 100 on a unit with 30
            // left leaves -70 and records 30. A route that counts the whole hit records 100.
            var dealt = route.CountsWholeHit ? taken.Damage : hpBefore - Math.Max(unit._hp, 0);
            BattleRecordManager.Instance._damageRecord.AddDamage(hit.SkillId, dealt);
        }

        HitDisplay.Show(unit, hit, modified, taken);
        if (taken.Damage > 0)
        {
            unit.AddSkillConditionValue(Condition.Hit, 1);
            unit.AddSkillConditionValue(Condition.Continue_Hit, 0);
            unit._hitTime = 0;
        }

        unit.CheckDeath();
        unit.UpdateHP();
    }

    private static ShieldResult LoseHitPoints(BattleObjectBase unit, double damage)
    {
        var taken = ShieldResult.Of(damage, unit._shieldCount, unit._shieldHP);
        // Only works out the split; the shields are charged below. A hit that uses up a shield
        // count leaves the shield's hit points alone.
        if (taken.UsedCount)
        {
            unit.ShieldCountRemove(1);
        }
        else if (unit._shieldHP > 0)
        {
            unit._shieldHP -= taken.Absorbed;
            if (unit._shieldHP <= 0)
            {
                unit.RemoveBuffEffect(BattleObjectBase.ShieldHPEffect);
            }
        }

        unit._hp -= taken.Damage;
        return taken;
    }
}
