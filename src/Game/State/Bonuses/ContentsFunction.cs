using Target = Brimoth.DesignContentsFunction.Data.FunctionTargetType;

namespace Brimoth;

/// <summary>
/// Evaluates stats: a base value through all bonuses that apply. A player's hero has its own bonuses and the account's,
/// a monster only its own, and without a hero the signed-in player's count.
/// </summary>
public static class ContentsFunction
{
    // ---- Stats

    public static double GetValue(
        int functionType, double baseValue, Character? character, int compareValue = 0, DesignStage.Data? designStage = null,
        Character? target = null)
    {
        var situation = new Situation(compareValue, character, designStage, target);
        return GetFactors(functionType, functionType, countsZero: false, situation).Apply(baseValue);
    }

    /// <summary>What an account's own bonuses make of a value, without a hero.</summary>
    public static double GetValue(BonusSum bonuses, int functionType, double baseValue, int compareValue) =>
        GetFactors(bonuses, functionType, functionType, countsZero: false, new(compareValue, null, null, null)).Apply(baseValue);

    /// <summary>Counts the bonuses whose condition is that value, whatever it means for them.</summary>
    public static double GetValueCustomCondition(int functionType, double baseValue, Character? character, int compareValue) =>
        Fold(functionType, character, new OfCondition(compareValue)).Apply(baseValue);

    /// <summary>Counts the bonuses for one kind of target and, unless that is none, one condition.</summary>
    public static double GetValue(Character? character, int functionType, double baseValue, int targetType, int conditionValue) =>
        Fold(functionType, character, new OfTarget((Target)targetType, conditionValue)).Apply(baseValue);

    /// <summary>The shares alone.</summary>
    public static double GetContentsFunctionMultiply(int functionType, int compareValue, Character? character) =>
        Fold(functionType, character, new InSituation(new(compareValue, character, null, null))).Share;

    /// <summary>The bonuses of a stat that reach the hero, in a new list.</summary>
    public static List<ContentsFunctionData> GetContentsFunctionList(Character? character, int functionType) =>
        [.. character?.GetContentsFunctionList(functionType) ?? [], .. Shared(character)?.Find(functionType) ?? []];

    // ---- Bonuses of the battle, which only accounts have

    /// <summary>For hits in a row; at most five times.</summary>
    public static double GetContinualHitValue(double baseValue, int hitCount) =>
        Fold((int)FunctionType.continual_hit, null, new InARow(hitCount)).ApplyInTurn(baseValue);

    /// <summary>For a hit that takes so much of the full health.</summary>
    public static double GetHPPercentDamageValue(int functionType, double damage, double hp) =>
        Fold(functionType, null, new UpTo(Percent(damage, hp))).ApplyInTurn(damage);

    public static double GetEmergencyDamageValue(double damage, double hp, double maxHp) =>
        Fold((int)FunctionType.emergency_damage_down, null, new From(Percent(hp, maxHp))).ApplyInTurn(damage);

    /// <summary>No hit takes more than this part of the health.</summary>
    public static double GetMaximumDamageValue(double damage, double hp)
    {
        var factors = Fold((int)FunctionType.maximum_damage, null, new Always());
        return factors.Count == 0 ? damage : Math.Min(factors.Product * (hp + factors.Sum) * factors.Share, damage);
    }

    /// <summary>Weak hits do nothing.</summary>
    public static bool IsBlock(double damage, double hp)
    {
        var factors = Fold((int)FunctionType.block, null, new Always());
        return factors.Count > 0 && damage < factors.Product * (1 + factors.Share) * (hp + factors.Sum);
    }

    /// <summary>Draws a number only when there is a chance.</summary>
    public static bool IsAvoid(double damage, double hp)
    {
        var factors = Fold((int)FunctionType.avoid, null, new Above(Percent(damage, hp)));
        return factors.Count > 0 && Util.Next(0, 101) / 100.0 <= factors.Product * (1 + factors.Share) * factors.Sum;
    }

    public static double GetNearDamageValue(int functionType, double damage, int nearEnemy) => (functionType switch
    {
        (int)FunctionType.around_damage_up_under => Fold(functionType, null, new From(nearEnemy)),
        (int)FunctionType.around_damage_up_more
            or (int)FunctionType.around_damage_down_more => Fold(functionType, null, new UpTo(nearEnemy)),
        _ => Fold(functionType, null, new Always()),
    }).ApplyInTurn(damage);

    public static double GetHPOverAttack(double damage, float hpPercent) =>
        Fold((int)FunctionType.hp_over_attack, null, new PartUpTo(hpPercent)).ApplyInTurn(damage);

    public static double GetHPUnderDefence(double defence, float hpPercent) =>
        Fold((int)FunctionType.hp_under_defence, null, new PartFrom(hpPercent)).ApplyInTurn(defence);

    public static double GetTimeHitAttack(double damage, float hitTime) =>
        Fold((int)FunctionType.time_hit_attack, null, new UpTo(Num.ToInt(hitTime))).ApplyInTurn(damage);

    // ---- Conditions

    /// <summary>Whether the bonus applies.</summary>
    /// <param name="character">The unit whose stat it is.</param>
    /// <param name="target">The other unit.</param>
    public static bool Check(
        ContentsFunctionData entry, int compareValue, Character? character, DesignStage.Data? designStage, Character? target) =>
        entry.GetDesign() is { } row && Check(entry, row, new(compareValue, character, designStage, target));

    private static bool Check(ContentsFunctionData entry, DesignContentsFunction.Data row, in Situation situation) =>
        row._functionTargetType switch
        {
            Target.None => true,
            Target.ItemId or Target.ItemDetailType or Target.Skill_Id => situation.CompareValue == entry._condition,
            Target.WorldId => situation.World == entry._condition,
            >= Target.Enemy_CharacterFame and <= Target.Enemy_CharacterId and var asked =>
                Is(situation.Target, asked - Target.Enemy_CharacterFame, entry._condition),
            >= Target.User_CharacterFame and <= Target.User_CharacterId and var asked =>
                Is(situation.Character, asked - Target.User_CharacterFame, entry._condition),
            Target.Skill_Attribute =>
                TableManager.Get<DesignSkill>()?.GetData(situation.CompareValue)?._attribute == entry._condition,
            Target.Skill_Base => TableManager.Get<DesignCharacterSkill>()?.IsCharacterSkill(situation.CompareValue) != true,
            Target.UpgradeType => (int)(Upgrade(situation)?._type ?? 0) == entry._condition,
            Target.UpgradeFunctionType => (int)(Upgrade(situation) is { } upgrade
                ? TableManager.Get<DesignContentsFunction>()?.GetData(upgrade._contentsFunctionType)?._functionType ?? 0
                : 0) == entry._condition,
            _ => entry._condition == 0,
        };

    private static DesignUpgrade.Data? Upgrade(in Situation situation) =>
        TableManager.Get<DesignUpgrade>()?.GetData(situation.CompareValue);

    /// <summary>The traits have the same order for both units.</summary>
    private static bool Is(Character? unit, int trait, int value) =>
        unit is not null && (trait == Target.Enemy_CharacterId - Target.Enemy_CharacterFame
        ? unit._designId == value
        : unit.GetDesignCharacter() is { } row && value == trait switch
        {
            0 => row._fame,
            1 => row._attribute,
            2 => row._type,
            3 => row._nation,
            4 => row._attackType,
            _ => (int)row._groundType,
        });

    private static KeptFactors.Asked AskedBy(Target target) => target switch
    {
        Target.WorldId => KeptFactors.Asked.World,
        >= Target.Enemy_CharacterFame and <= Target.Enemy_CharacterId => KeptFactors.Asked.Target,
        Target.None or (>= Target.User_CharacterFame and <= Target.User_CharacterId) => KeptFactors.Asked.Nothing,
        _ => KeptFactors.Asked.CompareValue,
    };

    // ---- Adding up

    /// <summary>The factors of a stat in a situation, cached while nothing changes.</summary>
    /// <param name="place">The slot in the cache.</param>
    internal static ref readonly Factors GetFactors(int place, int functionType, bool countsZero, in Situation situation) =>
        ref GetFactors((situation.Character?.Owner ?? Global.Instance).Bonuses, place, functionType, countsZero, situation);

    private static ref readonly Factors GetFactors(BonusSum bonuses, int place, int functionType, bool countsZero,
        in Situation situation)
    {
        var character = situation.Character;
        var kept = (character is null ? bonuses.Kept : character.Kept).Find(place) ?? new();
        if (!kept.Holds(bonuses.Version, situation))
        {
            var factors = new Factors();
            var asked = KeptFactors.Asked.Nothing;
            Add(character?.GetContentsFunctionList(functionType), countsZero, situation, ref factors, ref asked);
            Add(character is { _isUser: false } ? null : bonuses.Find(functionType), countsZero, situation, ref factors, ref asked);
            kept.Keep(bonuses.Version, situation, factors, asked);
        }

        return ref kept.Factors;
    }

    private static void Add(
        List<ContentsFunctionData>? entries, bool countsZero, in Situation situation, ref Factors factors,
        ref KeptFactors.Asked asked)
    {
        if (entries is null)
        {
            return;
        }

        foreach (var entry in entries)
        {
            var row = entry.GetDesign()!;
            asked |= AskedBy(row._functionTargetType);
            if ((countsZero || entry._value != 0) && Check(entry, row, situation))
            {
                factors.Add(row._formatType, entry._value);
            }
        }
    }

    private static BonusSum? Shared(Character? character) =>
        character is { _isUser: false } ? null : (character?.Owner ?? Global.Instance).Bonuses;

    private static Factors Fold<T>(int functionType, Character? character, T rule) where T : struct, IRule
    {
        var factors = new Factors();
        Fold(character?.GetContentsFunctionList(functionType), rule, ref factors);
        Fold(Shared(character)?.Find(functionType), rule, ref factors);
        return factors;
    }

    private static void Fold<T>(List<ContentsFunctionData>? entries, T rule, ref Factors factors) where T : struct, IRule
    {
        if (entries is null)
        {
            return;
        }

        foreach (var entry in entries)
        {
            var row = entry.GetDesign()!;
            if (entry._value != 0 && rule.Times(entry, row) is >= 0 and var times)
            {
                factors.Add(row._formatType, entry._value * times);
            }
        }
    }

    /// <summary>In whole percent, truncated; the minimum integer when the whole is 0.</summary>
    private static int Percent(double part, double whole) => Num.ToInt(part / whole * 100);

    /// <summary>How many times a bonus counts; below 0 when it doesn't apply.</summary>
    private interface IRule
    {
        int Times(ContentsFunctionData entry, DesignContentsFunction.Data row);
    }

    private static int Once(bool applies) => applies ? 1 : -1;

    private readonly record struct Always : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => 1;
    }

    private readonly record struct InSituation(Situation Situation) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(Check(entry, row, Situation));
    }

    private readonly record struct OfCondition(int Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition == Value);
    }

    private readonly record struct OfTarget(Target Type, int Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) =>
            Once(row._functionTargetType == Type && (Type == Target.None || entry._condition == Value));
    }

    private readonly record struct InARow(int Hits) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) =>
            entry._condition > Hits ? -1 : entry._condition > 0 ? Math.Min(Hits / entry._condition, 5) : 0;
    }

    /// <summary>The condition is at most the value.</summary>
    private readonly record struct UpTo(int Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition <= Value);
    }

    /// <summary>The condition is at least the value.</summary>
    private readonly record struct From(int Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition >= Value);
    }

    private readonly record struct Above(int Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition > Value);
    }

    /// <summary>As <see cref="UpTo"/>, with a condition out of 10000, in single precision.</summary>
    private readonly record struct PartUpTo(float Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition / 10000f <= Value);
    }

    /// <inheritdoc cref="PartUpTo"/>
    private readonly record struct PartFrom(float Value) : IRule
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition / 10000f >= Value);
    }
}
