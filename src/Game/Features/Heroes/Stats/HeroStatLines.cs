/*
 * Turns a line of the stat list into the number and the text that the player reads. Describe takes
 * the number from Evaluate and formats it as the line's _value says; HasAny takes the same number
 * and compares it with the one that stands for no bonus. Evaluate chooses by type which base value
 * goes through ContentsFunction with the hero, and what is taken off the result. The only state is
 * the fixed table of configuration keys.
 */
using System.Globalization;
using static Brimoth.DesignContentsFunction.Data.FunctionType;
using Target = Brimoth.DesignContentsFunction.Data.FunctionTargetType;

namespace Brimoth;

/// <summary>Computes and formats the values of the hero's stat list.</summary>
public static class HeroStatLines
{
    /// <summary>
    /// The highest share shown for critical_defence: a result of 1.85 less 1 is 0.85, which is cut
    /// to 0.7.
    /// </summary>
    private const double MaxCriticalDefence = 0.7;

    /// <summary>A base value to probe with: block bonuses lower it, so an unchanged result means that there are none.</summary>
    private const double BlockProbe = 100;

    /// <summary>The stats whose base value is a key of the game's configuration.</summary>
    private static readonly Dictionary<FunctionType, string> BaseKeys = new()
    {
        [minDamage] = "minDamage",
        [maxDamage] = "maxDamage",
        [critical_percentage] = "criticalPercentage",
        [critical_damage] = "criticalDamage",
        [critical2_percentage] = "critical2Percentage",
        [critical2_damage] = "critical2Damage",
        [critical3_percentage] = "critical3Percentage",
        [critical3_damage] = "critical3Damage",
        [heal_hp] = "hpRegain",
        [heal_hp_percentage] = "hpRegainMaxPercentage",
        [killheal_hp] = "hpMonsterKillRegain",
        [killheal_hp_percentage] = "hpMonsterKillRegainMaxPercentage",
        [attack_hp] = "hpRecoverPerHit",
        [attack_hp_percentage] = "hpRecoverPerHitMaxPercentage",
        [attack_mp] = "mpRecoverPerHit",
        [attack_mp_percentage] = "mpRecoverPerHitMaxPercentage",
        [heal_mp] = "mpRegain",
        [heal_mp_percentage] = "mpRegainMaxPercentage",
        [killheal_mp] = "mpMonsterKillRegain",
        [killheal_mp_percentage] = "mpMonsterKillRegainMaxPercentage",
    };

    /// <summary>The value in the line's format.</summary>
    public static string Describe(Character hero, DesignContentsFunctionList.Data line)
    {
        var value = Evaluate(hero, line._type, line._condition);
        // Two names choose a unit formatter. Anything else is used as a format string with the
        // value as argument 0, so "{0:0.#}" turns 2.54 into 2.5. The invariant culture keeps the
        // decimal point the same on every device.
        return line._value switch
        {
            "unit" => UnitNumberLabel.ConvertUnitText(value),
            "unit%" => UnitNumberLabel.ConvertUnitPercentText(value),
            var format => string.Format(CultureInfo.InvariantCulture, format, value) + DescribePoints(hero, line._type, value),
        };
    }

    /// <summary>False for what begins at nothing and has no bonus so far.</summary>
    public static bool HasAny(Character hero, DesignContentsFunctionList.Data line) =>
        Evaluate(hero, line._type, line._condition) != (IsFactor(line._type) ? 1 : 0);

    /// <summary>
    /// The first arm that matches wins, so a special case has to stand above a wider one. The range
    /// patterns follow the numeric order of FunctionType: a member added inside a range takes on
    /// its rule. A type that matches no arm and has no key in BaseKeys gives 0.
    /// </summary>
    public static double Evaluate(Character hero, FunctionType type, int condition)
    {
        // Where 1 is taken off, the base is a multiplier and only the gain is shown: a bonus of a
        // quarter makes 1.25 out of 1 and leaves 0.25. The IsFactor types keep their 1, which is
        // why HasAny compares those with 1 and the others with 0. For block, a probe that comes
        // back as 100 or more gives 0; if it comes back as 90, the value is worked out again from
        // a base of 1.
        return type switch
        {
            character_attack => hero.GetAttack(),
            character_hp => hero.GetHp(),
            character_defence => hero.GetDefence(),
            character_attackSpeed => hero.GetAttackSpeed(),
            character_moveSpeed => hero.GetMoveSpeed(),
            character_attackDistance => hero.GetAttackDistance(),
            character_mp => hero.GetMp(),
            monster_drop_count or tower_drop_count or boss_drop_count or normal_monster_damage_up or boss_monster_damage_up =>
                ContentsFunction.GetValueCustomCondition((int)type, 1, hero, condition) - 1,
            monster_exp or monster_drop_percentage or damage_up or damage_down => Value(1, condition) - 1,
            (>= continual_hit and <= emergency_damage_down) or maximum_damage or (>= avoid and <= time_hit_attack) => Value(1) - 1,
            defence_ignore or skill_damage => Value(0, condition),
            critical_defence => Math.Min(Value(1, condition) - 1, MaxCriticalDefence),
            skill_attribute_damage => ContentsFunction.GetValue(hero, (int)type, 0, (int)Target.Skill_Attribute, condition),
            _ when IsFactor(type) => Value(1),
            Skill_Level => GetAddedSkillLevels(hero, condition),
            flashingCoolDown => Value(0),
            block => Value(BlockProbe) >= BlockProbe ? 0 : Value(1),
            _ => BaseKeys.TryGetValue(type, out var key) ? Value(TableManager.Require<DesignGameConfig>().GetGameConfigDouble(key)) : 0,
        };

        // Fixes the type and the hero for the arms above. Those whose stat depends on the line's
        // condition pass it as compareValue; the others leave it at 0.
        double Value(double baseValue, int compareValue = 0) => ContentsFunction.GetValue((int)type, baseValue, hero, compareValue);
    }

    /// <summary>All damage is multiplied by it.</summary>
    private static bool IsFactor(FunctionType type) =>
        type is Belt_Damage or Ring_Damage or SoulStone_Damage or (>= Pattern_Damage_1 and <= Pet_Damage);

    /// <summary>A percentage regeneration in points.</summary>
    private static string DescribePoints(Character hero, FunctionType type, double share) => type switch
    {
        heal_hp_percentage => $" ({UnitNumberLabel.ConvertUnitText(share * hero.GetHp())})",
        heal_mp_percentage => $" ({UnitNumberLabel.ConvertUnitText(share * hero.GetMp())})",
        _ => "",
    };

    /// <summary>
    /// The line's condition serves as the skill id here. The result is how far the first step's
    /// level lies above its base level: 12 against 10 gives 2.
    /// </summary>
    private static int GetAddedSkillLevels(Character hero, int skillId)
    {
        // GetSkillFunction fills this list. It stays empty if the skill has no row, because the
        // call is then skipped, and the result is 0.
        List<SkillStep> steps = [];
        TableManager.Require<DesignSkill>().GetData(skillId)?.GetSkillFunction(hero, baseSkillLevel: -1, contentsSkillLevel: -1, steps);
        return steps is [var first, ..] ? first.Level - first.BaseLevel : 0;
    }
}
