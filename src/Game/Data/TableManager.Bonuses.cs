/*
 * Builds what players read about stat bonuses: name, description, value, and a comparison of one
 * step with the next. The lookup by _designId in DesignContentsFunction gives the kind, whose row
 * holds the text numbers, while the entry holds the amount and _condition. If that table or row is
 * missing, the bonus text is empty and nothing is thrown. TargetName turns _condition into a name,
 * reading it as a key of whichever table the kind's target type selects.
 */
using Target = Brimoth.DesignContentsFunction.Data.FunctionTargetType;

namespace Brimoth;

/// <summary>The texts of stat bonuses.</summary>
public sealed partial class TableManager
{
    public static string GetContentsFunctionName(ContentsFunctionData entry)
    {
        if (Get<DesignContentsFunction>()?.GetData(entry._designId) is not { } kind)
        {
            return "";
        }

        // Only names of kinds aimed at a Skill_Id are formatted with an argument; other names are
        // shown as they stand.
        return kind._functionTargetType == Target.Skill_Id
            ? Texts.Format(kind._name, TargetName(kind, entry))
            : Texts.Get(kind._name);
    }

    /// <summary>
    /// Needed as an overload of its own: the Select over a list below passes it as a method group,
    /// which can't leave out optional parameters.
    /// </summary>
    public static string GetContentsFunctionDesc(ContentsFunctionData entry) => GetContentsFunctionDesc(entry, isStep: false);

    /// <inheritdoc cref="GetContentsFunctionValue(ContentsFunctionData, bool)"/>
    public static string GetContentsFunctionDesc(ContentsFunctionData entry, bool isStep, bool isExact = false)
    {
        if (Get<DesignContentsFunction>()?.GetData(entry._designId) is not { } kind)
        {
            return "";
        }

        // The sign is dropped except for block, so the description's wording has to say whether
        // the amount raises or lowers.
        var amount = BonusValue.Of(entry._value).Value;
        var value = new BonusValue(kind._functionType == FunctionType.block ? 1.0m + amount : Math.Abs(amount), isExact, isStep);
        // These three kinds get the bare _condition number and the configured range as second and
        // third arguments; the others get the target's name as second and no third.
        return kind._functionType
            is FunctionType.around_damage_up_under or FunctionType.around_damage_up_more or FunctionType.around_damage_down_more
            ? Texts.Format(kind._description, value, entry._condition, GameConfig("nearCheckRangeCF", 0))
            : Texts.Format(kind._description, value, TargetName(kind, entry));
    }

    /// <summary>A line for each bonus that has a description.</summary>
    public static string GetContentsFunctionDesc(List<ContentsFunctionData> entries) => string.Join('\n', entries
        .Where(entry => Get<DesignContentsFunction>()?.GetData(entry._designId) is { _description: > 0 })
        .Select(GetContentsFunctionDesc));

    /// <summary>The warning before heroes are used up as material; empty unless one of them is enchanted.</summary>
    public static string MaterialAlertMsg(params IEnumerable<Character> heroes)
    {
        const int enchantedText = 51006;
        return heroes.Any(static hero => hero._enchantLevel >= 1) ? Texts.Get(enchantedText) : "";
    }

    /// <param name="isStep">Behind other steps of the same bonus: of a share that is raised only what becomes of it.</param>
    public static string GetContentsFunctionValue(ContentsFunctionData entry, bool isStep = false) =>
        GetContentsFunctionValue(entry, isExact: false, isStep);

    /// <summary>A bonus and its value after the next step, with as many decimals as tell them apart.</summary>
    public static (string Description, string Now, string Next) GetContentsFunctionStep(ContentsFunctionData now, ContentsFunctionData next)
    {
        // Both values are first written at normal precision; if the texts match, the description
        // and both values are written again with isExact, so that the two sides share one
        // precision.
        var isExact = GetContentsFunctionValue(now) == GetContentsFunctionValue(next);
        return (GetContentsFunctionDesc(now, isStep: true, isExact), Value(now), Value(next));

        string Value(ContentsFunctionData entry) => GetContentsFunctionValue(entry, isExact, isStep: true);
    }

    /// <summary>
    /// Here isExact precedes isStep, the reverse of GetContentsFunctionDesc; swapped flags would
    /// still compile, so name them in calls.
    /// </summary>
    private static string GetContentsFunctionValue(ContentsFunctionData entry, bool isExact, bool isStep)
    {
        if (Get<DesignContentsFunction>()?.GetData(entry._designId) is not { } kind)
        {
            return "";
        }

        // A stored -0.25 becomes 0.75 for block and 0.25 for any other kind.
        var value = kind._functionType == FunctionType.block ? entry._value + 1 : Math.Abs(entry._value);
        var format = Texts.Get(kind._value);
        // The text "unit" is a marker, not a format: the value is converted to a long for the unit
        // label, and isExact and isStep have no effect.
        return format == "unit" ? UnitNumberLabel.ConvertUnitText(Num.ToLong(value)) : string.Format(format, BonusValue.Of(value, isExact, isStep));
    }

    /// <summary>The name of what the bonus is limited to; empty when it is for all, or when its row is missing.</summary>
    private static string TargetName(DesignContentsFunction.Data kind, ContentsFunctionData entry)
    {
        var id = entry._condition;
        // An unlisted target type, a table that isn't loaded and a missing row all end as text
        // number 0. A new target type with a name needs its own arm here.
        return Texts.Get(kind._functionTargetType switch
        {
            Target.ItemId => Get<DesignItem>()?.GetData(id)?._name,
            Target.ItemDetailType => Get<DesignItemDetailType>()?.GetData(id)?._name,
            Target.Enemy_CharacterFame
                or Target.User_CharacterFame => Get<DesignCharacterFame>()?.GetData(id)?._name,
            Target.Enemy_CharacterAttribute
                or Target.User_CharacterAttribute
                or Target.Skill_Attribute => Get<DesignCharacterAttribute>()?.GetData(id)?._name,
            Target.Enemy_CharacterType
                or Target.User_CharacterType => Get<DesignCharacterType>()?.GetData(id)?._name,
            Target.Enemy_CharacterNation
                or Target.User_CharacterNation => Get<DesignCharacterNation>()?.GetData(id)?._name,
            Target.Enemy_CharacterAttackType
                or Target.User_CharacterAttackType =>
                Get<DesignCharacterAttackType>()?.GetData(id)?._name,
            Target.Enemy_CharacterGroundType
                or Target.User_CharacterGroundType =>
                Get<DesignCharacterGroundType>()?.GetData((DesignCharacter.Data.GroundType)id)?._name,
            Target.Enemy_CharacterId
                or Target.User_CharacterId => Get<DesignCharacter>()?.GetData(id)?._name,
            Target.Skill_Id => Get<DesignCharacterSkill>()?.FindSkillId(id)?._name,
            _ => null,
        } ?? 0);
    }
}
