/*
 * Finds the bonuses of a stat, reduces them to a set of factors and applies these to a base value.
 * Ordinary evaluations go through GetFactors, which keeps the factors in the unit's cache, or in
 * that of the BonusSum when there is no unit, and reuses them while the bonuses and the situation
 * still match. The others go through Fold, which adds up afresh with a filter that says how often
 * each bonus counts. Both paths take the unit's own bonuses first and then the account's, which
 * units that are not the user's don't get.
 */
using Target = Brimoth.DesignContentsFunction.Data.FunctionTargetType;

namespace Brimoth;

/// <summary>
/// Evaluates stats: a base value through all bonuses that apply. A player's hero has its own bonuses and the account's,
/// a monster only its own, and without a hero the signed-in player's count.
/// </summary>
public static class ContentsFunction
{
    /// <summary>
    /// Limits how often one bonus is counted, not how many hits are looked at.
    /// </summary>
    private const int MaxHitStacks = 5;
    /// <summary>
    /// A float, so that a condition divided by it can equal a float rate. 7000 becomes exactly
    /// 0.7f; as a double, 0.7 would be slightly above 0.7f and a bonus for 70% would fail at 70%.
    /// </summary>
    private const float RateScale = 10000;
    /// <summary>
    /// Moves a target about the user's unit to the matching one about the enemy, so HasTrait needs
    /// only one set of cases. Both ranges must keep the same order and spacing.
    /// </summary>
    private const int UserTraitOffset = Target.User_CharacterFame - Target.Enemy_CharacterFame;

    // ---- Stats

    public static double GetValue(
        int functionType, double baseValue, Character? character, int compareValue = 0, DesignStage.Data? designStage = null,
        Character? target = null)
    {
        var situation = new Situation(compareValue, character, designStage, target);
        // The stat's own number doubles as its slot in the cache. Bonuses with a value of 0 are
        // passed over.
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
        Fold((int)FunctionType.continual_hit, null, new HitsInARow(hitCount)).ApplyLeftToRight(baseValue);

    /// <summary>For a hit that takes so much of the full health.</summary>
    public static double GetHPPercentDamageValue(int functionType, double damage, double hp) =>
        Fold(functionType, null, new ConditionAtMost(Percent(damage, hp))).ApplyLeftToRight(damage);

    /// <summary>
    /// Counts bonuses whose condition is at or above the health left. With 250 of 1000 the
    /// percentage is 25, so conditions 25 and 30 count and 20 doesn't.
    /// </summary>
    public static double GetEmergencyDamageValue(double damage, double hp, double maxHp) =>
        Fold((int)FunctionType.emergency_damage_down, null, new ConditionAtLeast(Percent(hp, maxHp))).ApplyLeftToRight(damage);

    /// <summary>No hit takes more than this part of the health.</summary>
    public static double GetMaximumDamageValue(double damage, double hp)
    {
        var factors = Fold((int)FunctionType.maximum_damage, null, new Always());
        // Without such a bonus there is no limit, and the damage passes unchanged. With a product
        // of 1, a sum of 0 and a share of 0.3, health of 1000 gives a limit of 300: a hit of 500
        // becomes 300, one of 200 stays.
        return factors.Count == 0 ? damage : Math.Min(factors.Product * (hp + factors.Sum) * factors.Share, damage);
    }

    /// <summary>A hit below this part of the health is blocked, and most of its damage is lost.</summary>
    public static bool IsBlock(double damage, double hp)
    {
        var factors = Fold((int)FunctionType.block, null, new Always());
        // Here the share is added to 1, unlike in the limit above. With a product of 0.1, no share
        // or sum and health of 1000, the threshold is 100: a hit of 99 is blocked, one of 100 is
        // not.
        return factors.Count > 0 && damage < factors.Product * (1 + factors.Share) * (hp + factors.Sum);
    }

    /// <summary>Draws a number only when there is a chance.</summary>
    public static bool IsAvoid(double damage, double hp)
    {
        // Only bonuses whose condition is above the hit's percentage count. A hit of 200 on health
        // of 1000 gives 20, so a condition of 30 counts and one of 20 doesn't.
        var factors = Fold((int)FunctionType.avoid, null, new ConditionAbove(Percent(damage, hp)));
        // The chance is a fraction of 1. At 0.25 a draw of 2500 still avoids the hit and 2501
        // doesn't.
        return factors.Count > 0 && Util.RandomSeed() / 10000.0 <= factors.Product * (1 + factors.Share) * factors.Sum;
    }

    /// <summary>
    /// The stat decides what the condition means. With 3 enemies near, a condition of 5 counts for
    /// the "under" stat but not for the "more" ones, which need at least as many enemies as their
    /// condition. Other stats count whatever the condition.
    /// </summary>
    public static double GetNearDamageValue(int functionType, double damage, int nearEnemy) => (functionType switch
    {
        (int)FunctionType.around_damage_up_under => Fold(functionType, null, new ConditionAtLeast(nearEnemy)),
        (int)FunctionType.around_damage_up_more
            or (int)FunctionType.around_damage_down_more => Fold(functionType, null, new ConditionAtMost(nearEnemy)),
        _ => Fold(functionType, null, new Always()),
    }).ApplyLeftToRight(damage);

    /// <summary>
    /// The health is a fraction, not a number up to 100: a condition of 7000 counts from 0.7
    /// upwards.
    /// </summary>
    public static double GetHPOverAttack(double damage, float hpPercent) =>
        Fold((int)FunctionType.hp_over_attack, null, new RateAtMost(hpPercent)).ApplyLeftToRight(damage);

    /// <summary>
    /// The opposite direction: a condition of 3000 counts at a health of 0.3 or less.
    /// </summary>
    public static double GetHPUnderDefence(double defence, float hpPercent) =>
        Fold((int)FunctionType.hp_under_defence, null, new RateAtLeast(hpPercent)).ApplyLeftToRight(defence);

    /// <summary>
    /// The time is made a whole number before the comparison, so 3.9 reaches a condition of 3 but
    /// not one of 4.
    /// </summary>
    public static double GetTimeHitAttack(double damage, float hitTime) =>
        Fold((int)FunctionType.time_hit_attack, null, new ConditionAtMost(Num.ToInt(hitTime))).ApplyLeftToRight(damage);

    // ---- Conditions

    /// <summary>Whether the bonus applies.</summary>
    /// <param name="character">The unit whose stat it is.</param>
    /// <param name="target">The other unit.</param>
    public static bool Check(
        ContentsFunctionData entry, int compareValue, Character? character, DesignStage.Data? designStage, Character? target) =>
        entry.GetDesign() is { } row && Check(entry, row, new(compareValue, character, designStage, target));

    /// <summary>
    /// The target type of the bonus's row decides which part of the situation is compared.
    /// CompareValue has no fixed meaning: it is read as an item, a skill or an upgrade, so the
    /// caller must pass the id that suits the stat. Types without a case apply only if their
    /// condition is 0. When a case is added or changed, DependenciesOf must follow.
    /// </summary>
    private static bool Check(ContentsFunctionData entry, DesignContentsFunction.Data row, in Situation situation) =>
        row._functionTargetType switch
        {
            Target.None => true,
            Target.ItemId or Target.ItemDetailType or Target.Skill_Id => situation.CompareValue == entry._condition,
            Target.WorldId => situation.World == entry._condition,
            >= Target.Enemy_CharacterFame and <= Target.Enemy_CharacterId and var target =>
                HasTrait(situation.Target, target, entry._condition),
            >= Target.User_CharacterFame and <= Target.User_CharacterId and var target =>
                HasTrait(situation.Character, target - UserTraitOffset, entry._condition),
            Target.Skill_Attribute =>
                TableManager.Get<DesignSkill>()?.GetData(situation.CompareValue)?._attribute == entry._condition,
            Target.Skill_Base => TableManager.Get<DesignCharacterSkill>()?.IsCharacterSkill(situation.CompareValue) != true,
            Target.UpgradeType => (int)(Upgrade(situation)?._type ?? 0) == entry._condition,
            Target.UpgradeFunctionType => (int)StatOf(Upgrade(situation)) == entry._condition,
            _ => entry._condition == 0,
        };

    /// <summary>
    /// Null when the value to compare is no upgrade's id. The type then counts as 0 in Check.
    /// </summary>
    private static DesignUpgrade.Data? Upgrade(in Situation situation) =>
        TableManager.Get<DesignUpgrade>()?.GetData(situation.CompareValue);

    /// <summary>
    /// Leads from the upgrade to the kind of bonus that it gives, and from there to the stat. A
    /// missing link gives 0.
    /// </summary>
    private static FunctionType StatOf(DesignUpgrade.Data? upgrade) =>
        upgrade is null ? 0 : TableManager.Get<DesignContentsFunction>()?.GetData(upgrade._contentsFunctionType)?._functionType ?? 0;

    /// <param name="trait">Named as for the enemy, whichever unit is asked about.</param>
    private static bool HasTrait(Character? unit, Target trait, int value) => value == trait switch
    {
        Target.Enemy_CharacterFame => unit?.GetDesignCharacter()?._fame,
        Target.Enemy_CharacterAttribute => unit?.GetDesignCharacter()?._attribute,
        Target.Enemy_CharacterType => unit?.GetDesignCharacter()?._type,
        Target.Enemy_CharacterNation => unit?.GetDesignCharacter()?._nation,
        Target.Enemy_CharacterAttackType => unit?.GetDesignCharacter()?._attackType,
        Target.Enemy_CharacterGroundType => (int?)unit?.GetDesignCharacter()?._groundType,
        _ => unit?._designId,
    };

    /// <summary>
    /// Names the part of the situation that Check reads for a target type. If it names too little,
    /// cached factors are reused where they no longer hold; too much only costs another
    /// calculation. Traits of the user's unit need no entry, since each unit has a cache of its
    /// own.
    /// </summary>
    private static FactorCache.Dependencies DependenciesOf(Target target) => target switch
    {
        Target.WorldId => FactorCache.Dependencies.World,
        >= Target.Enemy_CharacterFame and <= Target.Enemy_CharacterId => FactorCache.Dependencies.Target,
        Target.None or (>= Target.User_CharacterFame and <= Target.User_CharacterId) => FactorCache.Dependencies.None,
        _ => FactorCache.Dependencies.CompareValue,
    };

    // ---- Adding up

    /// <summary>The factors of a stat in a situation, cached while nothing changes.</summary>
    /// <param name="slot">The slot in the cache.</param>
    internal static ref readonly Factors GetFactors(int slot, int functionType, bool countsZero, in Situation situation) =>
        ref GetFactors((situation.Character?.Owner ?? Global.Instance).Bonuses, slot, functionType, countsZero, situation);

    private static ref readonly Factors GetFactors(BonusSum bonuses, int slot, int functionType, bool countsZero,
        in Situation situation)
    {
        var character = situation.Character;
        // If the cache has no entry for the slot, a new one serves this call; it isn't put into
        // the cache here.
        var cached = (character is null ? bonuses.Cache : character.Cache).Find(slot) ?? new();
        // The version is unique across all sums, so factors from another account's bonuses, or
        // from before a change, don't pass.
        if (!cached.IsValid(bonuses.Version, situation))
        {
            var factors = new Factors();
            var dependencies = FactorCache.Dependencies.None;
            Add(character?.GetContentsFunctionList(functionType), countsZero, situation, ref factors, ref dependencies);
            // A unit that is not the user's gets none of the account's bonuses, though its cached
            // factors are still tied to the version.
            Add(character is { _isUser: false } ? null : bonuses.Find(functionType), countsZero, situation, ref factors, ref dependencies);
            cached.Store(bonuses.Version, situation, factors, dependencies);
        }

        // Returned by reference to spare a copy. Read it at once, since a later evaluation of the
        // same slot can store new factors there.
        return ref cached.Factors;
    }

    private static void Add(
        List<ContentsFunctionData>? entries, bool countsZero, in Situation situation, ref Factors factors,
        ref FactorCache.Dependencies dependencies)
    {
        if (entries is null)
        {
            return;
        }

        foreach (var entry in entries)
        {
            // Entries must have a design row. BonusSum leaves out those without one when it groups
            // them, and a unit's own list has to keep the same rule.
            var row = entry.GetDesign()!;
            // Noted before the test and also for bonuses that fail it: one that doesn't apply now
            // may apply in the next situation, so the cache has to watch what it depends on.
            dependencies |= DependenciesOf(row._functionTargetType);
            if ((countsZero || entry._value != 0) && Check(entry, row, situation))
            {
                factors.Add(row._formatType, entry._value);
            }
        }
    }

    /// <summary>
    /// Picks the account's bonuses as GetFactors does: none for a unit that is not the user's, else
    /// those of its owner, or of the signed-in player if there is no unit or owner.
    /// </summary>
    private static BonusSum? Shared(Character? character) =>
        character is { _isUser: false } ? null : (character?.Owner ?? Global.Instance).Bonuses;

    /// <summary>
    /// Nothing is cached here, so a filter may depend on values that change with each hit. The
    /// constraint to structs lets the filter be called without boxing.
    /// </summary>
    private static Factors Fold<T>(int functionType, Character? character, T filter) where T : struct, IBonusFilter
    {
        var factors = new Factors();
        Fold(character?.GetContentsFunctionList(functionType), filter, ref factors);
        Fold(Shared(character)?.Find(functionType), filter, ref factors);
        return factors;
    }

    private static void Fold<T>(List<ContentsFunctionData>? entries, T filter, ref Factors factors) where T : struct, IBonusFilter
    {
        if (entries is null)
        {
            return;
        }

        foreach (var entry in entries)
        {
            var row = entry.GetDesign()!;
            // A negative count rejects the bonus. A count of 0 still goes on to Add, with a value
            // of 0.
            if (entry._value != 0 && filter.Times(entry, row) is >= 0 and var times)
            {
                factors.Add(row._formatType, entry._value * times);
            }
        }
    }

    /// <summary>In whole percent, truncated; the minimum integer when the whole is 0.</summary>
    private static int Percent(double part, double whole) => Num.ToInt(part / whole * 100);

    /// <summary>How many times a bonus counts; below 0 when it doesn't apply.</summary>
    private interface IBonusFilter
    {
        int Times(ContentsFunctionData entry, DesignContentsFunction.Data row);
    }

    /// <summary>
    /// Rejects with -1 because 0 would still let the bonus through to the factors.
    /// </summary>
    private static int Once(bool applies) => applies ? 1 : -1;

    private readonly record struct Always : IBonusFilter
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => 1;
    }

    private readonly record struct InSituation(Situation Situation) : IBonusFilter
    {
        /// <summary>
        /// The same test as on the cached path, so both agree on which bonuses apply.
        /// </summary>
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(Check(entry, row, Situation));
    }

    private readonly record struct OfCondition(int Value) : IBonusFilter
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition == Value);
    }

    private readonly record struct OfTarget(Target Type, int Value) : IBonusFilter
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) =>
            Once(row._functionTargetType == Type && (Type == Target.None || entry._condition == Value));
    }

    private readonly record struct HitsInARow(int Hits) : IBonusFilter
    {
        /// <summary>
        /// A condition of 3 is rejected at 2 hits, counts twice at 7 (7 / 3 = 2) and five times at
        /// 20, where 6 is cut to the limit. The test for a condition above 0 also keeps the
        /// division from failing on 0.
        /// </summary>
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) =>
            entry._condition > Hits ? -1 : entry._condition > 0 ? Math.Min(Hits / entry._condition, MaxHitStacks) : 0;
    }

    private readonly record struct ConditionAtMost(int Value) : IBonusFilter
    {
        /// <summary>
        /// The condition is a lower limit for the measured value: at 30, conditions 10 and 30 count
        /// and 31 doesn't.
        /// </summary>
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition <= Value);
    }

    private readonly record struct ConditionAtLeast(int Value) : IBonusFilter
    {
        /// <summary>
        /// The condition is an upper limit: at 30, conditions 30 and 50 count and 29 doesn't.
        /// </summary>
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition >= Value);
    }

    private readonly record struct ConditionAbove(int Value) : IBonusFilter
    {
        /// <summary>
        /// Strict, unlike ConditionAtLeast: an equal condition doesn't count.
        /// </summary>
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition > Value);
    }

    /// <summary>As <see cref="ConditionAtMost"/>, with a condition out of 10000, in single precision.</summary>
    private readonly record struct RateAtMost(float Value) : IBonusFilter
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition / RateScale <= Value);
    }

    /// <inheritdoc cref="RateAtMost"/>
    private readonly record struct RateAtLeast(float Value) : IBonusFilter
    {
        public int Times(ContentsFunctionData entry, DesignContentsFunction.Data row) => Once(entry._condition / RateScale >= Value);
    }
}
