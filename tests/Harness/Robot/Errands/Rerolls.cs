using OptionType = Brimoth.RandomOption.eType;

namespace Brimoth.Harness;

/// <summary>Rerolls the options of legends and passive skills with what it can spare, and locks the good ones.</summary>
internal sealed class Rerolls(Hands hands) : Errand(hands)
{
    /// <summary>A roll may take one part in so many of what is owned.</summary>
    private const int Parts = 25;

    /// <summary>Options of this grade or better are kept.</summary>
    private const int GoodGrade = 4;

    private const int MostRolls = 12;

    private static RandomOptionManager Options => RandomOptionManager.Instance;

    public override void Run()
    {
        var legend = TableManager.Require<DesignLegend>()._data
            .Find(row => row._category < DesignLegend.Data.Category.WeaponCore && WantsRoll(OptionType.Legend, row._id));
        if (legend is not null && Hands.Open("Menu/Collection") && Hands.Tab("Legend") && Hands.Tab($"{legend._category}")
            && Hands.Press($"{legend._id}/Plaque", "RandomOptionBtn"))
        {
            Roll(OptionType.Legend, legend._id);
        }

        var skillId = SkillManager.Instance.GetPassiveSkillIds().FirstOrDefault(id => WantsRoll(OptionType.Skill, id));
        if (skillId > 0 && Hands.Open("Menu/Skill") && Hands.Tab("Passive") && Hands.Press($"Grid/{skillId}", "RandomOptionBtn"))
        {
            Roll(OptionType.Skill, skillId);
        }
    }

    private static bool WantsRoll(OptionType type, int id)
    {
        var fame = type == OptionType.Skill ? SkillManager.Instance.GetSkillFame(id) : LegendManager.Instance.GetLegendFame(id);
        var locks = Options.LockCount(type, id);
        return RandomOptionRules.Of(type, id) is { } rules && rules.GetOpenSlots(fame).Count() > locks
            && IsWithinShare(rules.GetPrice(locks)!, Parts);
    }

    private void Roll(OptionType type, int id) => Hands.Repeat(() =>
    {
        var isRolled = WantsRoll(type, id) && Hands.Press("Buttons/RandomOptionBtn");
        Hands.Press("Yes");
        foreach (var option in Options.GetList(type, id) ?? [])
        {
            if (!option._isLock && option.GetDesignRandomOptionMagic()?.magicGrade >= GoodGrade)
            {
                Hands.Press($"{option._slot - 1}/On/Lock");
            }
        }

        return isRolled;
    }, MostRolls);
}
