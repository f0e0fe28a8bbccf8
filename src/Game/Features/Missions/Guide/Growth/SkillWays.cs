using static Brimoth.GuidePath;
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>Active and passive skills, and masteries.</summary>
internal static class SkillWays
{
    public static GrowthWay[] All { get; } =
    [
        // A free place for a skill. It helps in every fight, though the combat power doesn't count it.
        new(GrowthTurn.Use, FillActivePlace),
        new(GrowthTurn.Use, FillPassivePlace),

        // A new skill
        new(GrowthTurn.Use, static () => Learn(SkillsThatCount)),

        // Fame, which lifts the cap of a skill's level
        new(GrowthTurn.Use, static () =>
            from row in SkillsThatCount
            where Skills.IsFameUp(row._skillId)
            select OpenFame(row, "FameUpBtn+?")),

        new(GrowthTurn.Goods, ToMasteries),

        // Levels, the cheapest first: those of passive skills bring more combat power, but without the active ones no boss falls.
        new(GrowthTurn.Goods, static () =>
            from row in SkillsThatCount
            let price = Skills.GetSkill(row._skillId)?.GetProgress().NextLevelPrice
            where price is { Count: > 0 } && CheckConsume.CheckConsumeResult(price)
            orderby price.GetAt(0).Value
            select OpenLevels(row)),
    ];

    private static SkillManager Skills => SkillManager.Instance;

    public static IEnumerable<List<string>> ToMasteries() =>
        from row in TableManager.Require<DesignMastery>()._data
        where StageManager.Instance.IsOpenMastery() && CanRaise(row)
        select Through("Skill", ["Filter/Mastery", .. StepsTo(row).Select(static step => $"MasteryRoot/{step}")]);

    /// <summary>An active skill for the first free place, which may have to be learned first; empty while there is none.</summary>
    public static List<string> ToActiveSkill() => FillActivePlace() ?? Learn(GetRows(Category.Active)).FirstOrDefault() ?? [];

    public static IEnumerable<List<string>> ToNewSkills() => Learn(OpenRows);

    public static DesignCharacterSkill.Data? FindUnknown() => OpenRows.FirstOrDefault(static row => !Skills.IsHave(row._skillId));

    /// <summary>The next fame of a skill that has less, or else the levels that it lacks for that; the most grown one first.</summary>
    public static IEnumerable<List<string>> ToFame(int fame) =>
        from row in OpenRows
        let skill = Skills.GetSkill(row._skillId)
        where skill?._fame < fame
        let isDue = Skills.IsFameUp(row._skillId)
        where isDue || (skill.GetProgress().NextLevelPrice is { } price && CheckConsume.CheckConsumeResult(price))
        orderby isDue descending, skill._level descending
        select isDue ? OpenFame(row, "FameUpBtn") : OpenLevels(row);

    /// <summary>The most grown skill that has less fame.</summary>
    public static DesignCharacterSkill.Data? FindClosestToFame(int fame) =>
        OpenRows.Where(row => Skills.GetSkill(row._skillId)?._fame < fame).MaxBy(static row => Skills.GetSkill(row._skillId)!._level);

    /// <summary>
    /// Back to the first skill set, for whoever has chosen an empty one, or back into it, for whoever has taken out the last skill; else empty.
    /// The button of the other page chooses the first set too.
    /// </summary>
    public static List<string> LeaveEmptySet()
    {
        var chosen = Skills.GetSkillSlot();
        if (IsFilled(chosen))
        {
            return [];
        }

        if (!IsFilled(1))
        {
            var best = GetRows(Category.Active).Where(static row => Skills.IsHave(row._skillId))
                .OrderByDescending(static row => Skills.GetSkill(row._skillId)!._level).Take(DesignCharacterSkill._useSkillEquip);
            return Open(Category.Active, best.SelectMany(static (row, i) => new[] { $"SkillEquipt/Places/{1 + i}", RowOf(row) })).Then("Skill", "Close");
        }

        var isOnOtherPage = chosen > BattleCharacterSkill.SlotsPerPage;
        return From("TopUI/BattleInfo/Skill/SlotFilter/" + (isOnOtherPage ? "SlotChange" : "Page/Grid/1"));

        static bool IsFilled(int set) => Skills.GetSkillEquip(Category.Active, set)?._skillIds.Exists(static id => id > 0) == true;
    }

    /// <summary>The active ones come first, and passive ones bring nothing until they are equipped.</summary>
    private static IEnumerable<DesignCharacterSkill.Data> SkillsThatCount =>
        GetRows(Category.Active).Concat(GetRows(Category.Passive).Where(static row => Skills.GetPassiveSkillIds().Contains(row._skillId)));

    private static IEnumerable<DesignCharacterSkill.Data> OpenRows =>
        GetRows(Category.Active).Concat(StageManager.Instance.IsOpenPassive() ? GetRows(Category.Passive) : []);

    private static List<DesignCharacterSkill.Data> GetRows(Category kind) => TableManager.Require<DesignCharacterSkill>().GetList(kind)!;

    /// <summary>Null when no place is free, or no skill for it.</summary>
    private static List<string>? FillActivePlace() =>
        FillPlace(Category.Active, Skills.GetSkillSlot(), DesignCharacterSkill._useSkillEquip, "SkillEquipt");

    private static List<string>? FillPassivePlace() => FillPlace(Category.Passive, Skills.GetPassiveSkillSlot(),
        TableManager.Require<DesignGameConfig>()._passiveSlotOpenStage.Count(StageManager.Instance.IsClearStage), "PassiveSkillEquipt");

    /// <summary>The first free place is for the most grown skill that has none.</summary>
    private static List<string>? FillPlace(Category kind, int preset, int places, string bar)
    {
        var worn = Skills.GetSkillEquip(kind, preset)?._skillIds.Take(places).ToList() ?? [];
        var free = worn.IndexOf(0);
        var skill = GetRows(kind).Where(row => Skills.IsHave(row._skillId) && !worn.Contains(row._skillId))
            .MaxBy(static row => Skills.GetSkill(row._skillId)!._level);
        return free >= 0 && skill is not null ? Open(kind, $"{bar}/Places/{1 + free}", RowOf(skill)) : null;
    }

    private static IEnumerable<List<string>> Learn(IEnumerable<DesignCharacterSkill.Data> rows) =>
        from row in rows
        where Skills.IsGet(row._skillId)
        select OpenDetails(row, "NeedItem/GetBtn");

    private static List<string> OpenLevels(DesignCharacterSkill.Data row) => OpenDetails(row, "HaveDescription/Buttons/LvUpBtn+");

    private static List<string> OpenFame(DesignCharacterSkill.Data row, string button) => OpenDetails(row, "HaveDescription/Buttons/FameUpBtn")
        .Then(row._category == Category.Active ? "SkillFameUp" : "SkillPassiveFameUp", button);

    /// <summary>A skill that has broken its limit has a window of its own.</summary>
    private static List<string> OpenDetails(DesignCharacterSkill.Data row, string button) => Open(row._category, RowOf(row)).Then(
        Skills.GetSkill(row._skillId)?._evolution > 0 ? "Skill_ActiveLimitBreakDetailInfo" : $"Skill_{row._category}DetailInfo", button);

    /// <summary>The screen opens on the active ones.</summary>
    private static List<string> Open(Category kind, params IEnumerable<string> buttons) => Through("Skill",
        [kind == Category.Active ? null : $"Filter/{kind}", .. buttons.Select(button => $"{kind}Root/{button}")]);

    private static string RowOf(DesignCharacterSkill.Data row) => ListRow(1 + GetRows(row._category).IndexOf(row));

    private static bool CanRaise(DesignMastery.Data row)
    {
        var masteries = MasteryManager.Instance;
        return masteries.IsUseMasteryPage(row.page) && masteries.IsActiveMastery(row.id)
            && TableManager.Require<DesignMasteryLevel>().GetLevelData(row.levelupType, (masteries.Get(row.id)?._level ?? 0) + 1) is { } next
            && CheckConsume.CheckConsumeResult(next._needItem);
    }

    /// <summary>The page turns behind a cover, under which the pointer would find nothing: the next way goes on from there.</summary>
    private static string[] StepsTo(DesignMastery.Data row) => Option.GetOption(Option.OptionType.MasteryPage, 1) == row.page
        ? [$"Mastery/ScrollView/Root/{row.id}", "MasteryDetailInfo/Buttons/GetBtn?", "MasteryDetailInfo/Buttons/LvUpBtn+"]
        : [$"MasteryTopInfo/PageButton/{row.page}/Button"];
}
