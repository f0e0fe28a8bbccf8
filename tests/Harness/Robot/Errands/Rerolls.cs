using OptionType = Brimoth.RandomOption.eType;

namespace Brimoth.Harness;

/// <summary>
/// Rerolls the options of legends and passive skills with what it can spare, and locks the good ones. When all are good, it goes on with
/// the worst of them alone.
/// </summary>
internal sealed class Rerolls(Hands hands) : Errand(hands)
{
    /// <summary>A roll may take one part in so many of what is owned.</summary>
    private const int Parts = 25;

    /// <summary>Options of this grade or better are kept.</summary>
    private const int GoodGrade = 4;
    private const int BestGrade = 6;

    private const int MostRolls = 12;

    private static RandomOptionManager Options => RandomOptionManager.Instance;

    public override void Run()
    {
        var legend = TableManager.Require<DesignLegend>()._data
            .Where(row => row._category < DesignLegend.Data.Category.WeaponCore && WantsRoll(OptionType.Legend, row._id))
            .MinBy(row => WorstGrade(OptionType.Legend, row._id));
        if (legend is not null && Hands.Open("Menu/Collection") && Hands.Tab("Legend") && Hands.Tab($"{legend._category}")
            && Hands.Press($"{legend._id}/Plaque", "RandomOptionBtn"))
        {
            Roll(OptionType.Legend, legend._id);
        }

        var skillId = SkillManager.Instance.GetPassiveSkillIds().Where(id => WantsRoll(OptionType.Skill, id))
            .OrderBy(id => WorstGrade(OptionType.Skill, id)).FirstOrDefault();
        if (skillId > 0 && Hands.Open("Menu/Skill") && Hands.Tab("Passive") && Hands.Press($"Grid/{skillId}", "RandomOptionBtn"))
        {
            Roll(OptionType.Skill, skillId);
        }
    }

    private static int CountSlots(OptionType type, int id) => RandomOptionRules.Of(type, id) is { } rules
        ? rules.GetOpenSlots(type == OptionType.Skill ? SkillManager.Instance.GetSkillFame(id) : LegendManager.Instance.GetLegendFame(id)).Count()
        : 0;

    private static int GradeOf(RandomOption option) => option.GetDesignRandomOptionMagic()?.magicGrade ?? 0;

    /// <summary>0 while a slot is empty.</summary>
    private static int WorstGrade(OptionType type, int id) =>
        Options.GetList(type, id) is { } options && options.Count >= CountSlots(type, id) ? options.Min(GradeOf) : 0;

    private static List<RandomOption> GoodOnes(OptionType type, int id)
    {
        var options = Options.GetList(type, id) ?? [];
        return WorstGrade(type, id) >= GoodGrade
            ? [.. options.OrderBy(GradeOf).Skip(1)]
            : options.FindAll(option => GradeOf(option) >= GoodGrade);
    }

    /// <summary>The price is that of a roll which keeps the good ones.</summary>
    private static bool WantsRoll(OptionType type, int id) => CountSlots(type, id) > 0 && WorstGrade(type, id) < BestGrade
        && IsWithinShare(RandomOptionRules.Of(type, id)!.Value.GetPrice(GoodOnes(type, id).Count)!, Parts);

    private void Roll(OptionType type, int id) => Hands.Repeat(() =>
    {
        LockGoodOnes(type, id);
        var isRolled = WantsRoll(type, id) && Hands.Press("Buttons/RandomOptionBtn");
        Hands.Press("Yes");
        return isRolled;
    }, MostRolls);

    private void LockGoodOnes(OptionType type, int id)
    {
        var goodOnes = GoodOnes(type, id);
        foreach (var option in Options.GetList(type, id) ?? [])
        {
            if (option._isLock != goodOnes.Contains(option))
            {
                Hands.Press($"{option._slot - 1}/On/Lock");
            }
        }
    }
}
