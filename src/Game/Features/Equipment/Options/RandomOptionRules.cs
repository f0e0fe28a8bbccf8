namespace Brimoth;

/// <summary>The option slots of one legend or skill. Shared by client and server.</summary>
/// <param name="OpenConditions">The fame that opens each slot.</param>
public readonly record struct RandomOptionRules(List<int> OpenConditions, int PriceType, int RandomType, int HaveEffectType)
{
    /// <summary>The option rows that a roll draws from.</summary>
    public List<DesignRandomOptionMagic.Data> Pool => TableManager.Get<DesignRandomOptionMagic>()?.FindList(RandomType) ?? [];

    /// <summary>The bonus for a full set of options; null when the item has none.</summary>
    public DesignRandomOptionHaveEffect.Data? HaveEffect => TableManager.Get<DesignRandomOptionHaveEffect>()?.GetData(HaveEffectType);

    /// <summary>Null for an unknown item.</summary>
    public static RandomOptionRules? Of(RandomOption.eType type, int itemId) => type switch
    {
        RandomOption.eType.Legend when TableManager.Get<DesignLegend>()?.GetData(itemId) is { } legend => new(
            legend._randomOptionOpenCondition, legend._randomOptionPriceType, legend._randomOptionRandomType,
            legend._randomOptionHaveEffectType),
        RandomOption.eType.Skill when TableManager.Get<DesignCharacterSkill>()?.FindSkillId(itemId) is { } skill => new(
            skill._randomOptionOpenCondition, skill._randomOptionPriceType, skill._randomOptionRandomType,
            skill._randomOptionHaveEffectType),
        _ => null,
    };

    /// <summary>The numbers of the slots that so much fame opens, from 1.</summary>
    public IEnumerable<int> GetOpenSlots(int fame) =>
        OpenConditions.Index().Where(slot => fame >= slot.Item).Select(static slot => slot.Index + 1);

    /// <summary>The price of one roll; null when so many slots can't be locked.</summary>
    public OrderedDictionary<int, long>? GetPrice(int lockCount) =>
        TableManager.Get<DesignRandomOptionPrice>()?.GetData(PriceType, lockCount)?._needItem;

    /// <summary>The bonus for options in all slots, all of a high enough grade; null when it is not reached.</summary>
    public DesignRandomOptionHaveEffect.Data? FindFullSet(int optionCount, int lowestGrade) =>
        optionCount == OpenConditions.Count && HaveEffect is { } effect && lowestGrade >= effect.openCondition ? effect : null;
}
