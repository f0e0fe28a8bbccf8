/*
 * Grows active skills and then, once their stages are open, passive skills and masteries. Improve
 * takes the skills of a category from the lowest level up, lets Grow learn and raise each one, and
 * then puts it into a free place if it isn't worn yet. The Can methods decide from the manager's
 * current state which button is worth pressing, so a tab is opened only when there is something to
 * do there.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth.Harness;

/// <summary>Learns every book, fills the free places, raises the cheapest skills first, and takes masteries.</summary>
internal sealed class Skills(Hands hands) : Errand(hands)
{
    private const int ActivePlaces = 6;

    /// <summary>A level may take one part in so many of the dust. The cheapest skills come first.</summary>
    private const int DustParts = 2;

    private static SkillManager Manager => SkillManager.Instance;

    public override void Run()
    {
        Improve(Category.Active);
        if (Stages.IsOpenPassive())
        {
            Improve(Category.Passive);
        }

        if (Stages.IsOpenMastery() && NextMastery() is not null && Open("Mastery"))
        {
            Hands.Repeat(RaiseMastery);
        }
    }

    private static List<int> Ids(Category category) =>
        TableManager.Require<DesignCharacterSkill>().GetList(category)!.ConvertAll(row => row._skillId);

    private static bool CanLevel(int id) => Manager.GetSkill(id)?.GetProgress().NextLevelPrice is { } price && IsWithinShare(price, DustParts);

    /// <summary>
    /// Fame comes only after the last level: while there is a price for a next level, this is
    /// false, so it and CanLevel exclude each other.
    /// </summary>
    private static bool CanFame(int id) => Manager.IsFameUp(id) && Manager.GetSkill(id)!.GetProgress().NextLevelPrice is null;

    /// <summary>
    /// For a skill with no next level that has a price for fame but doesn't pass CheckFameUp. The
    /// price may take all that is owned, not just a share.
    /// </summary>
    private static bool CanBreakLimit(int id) => Manager.GetSkill(id)?.GetProgress() is { NextLevelPrice: null, NextFamePrice: { } price }
        && !Manager.CheckFameUp(id) && CheckConsume.CheckConsumeResult(price);

    /// <summary>
    /// Places count from 1 but _skillIds from 0, and an id of 0 is a free place: with [11, 0, 12]
    /// the result is 2. A list shorter than the number of places also reads as 0 beyond its end, so
    /// [11, 12] gives 3.
    /// </summary>
    private static int? FreePlace(Category category)
    {
        var slot = category == Category.Active ? Manager.GetSkillSlot() : Manager.GetPassiveSkillSlot();
        var places = category == Category.Active
            ? ActivePlaces
            : TableManager.Require<DesignGameConfig>()._passiveSlotOpenStage.Count(Stages.IsClearStage);
        var worn = Manager.GetSkillEquip(category, slot)?._skillIds ?? [];
        // Without the cast to int?, FirstOrDefault would give 0 instead of null when all places
        // are taken, and the caller would take that for a place.
        return Enumerable.Range(1, places).Cast<int?>().FirstOrDefault(place => worn.ElementAtOrDefault(place!.Value - 1) == 0);
    }

    /// <summary>
    /// The page weighs more than the level: a mastery of page 1 at level 3 comes before one of page
    /// 2 at level 0.
    /// </summary>
    private static DesignMastery.Data? NextMastery() =>
        TableManager.Require<DesignMastery>()._data.Where(CanRaise).MinBy(row => (row.page, LevelOf(row)));

    private static int LevelOf(DesignMastery.Data row) => MasteryManager.Instance.Get(row.id)?._level ?? 0;

    /// <summary>
    /// A mastery without a record counts as level 0 and so needs the row of level 1. Where there is
    /// no row for the next level, it can't be raised.
    /// </summary>
    private static bool CanRaise(DesignMastery.Data row) =>
        MasteryManager.Instance.IsUseMasteryPage(row.page) && MasteryManager.Instance.IsActiveMastery(row.id)
        && TableManager.Require<DesignMasteryLevel>().GetLevelData(row.levelupType, LevelOf(row) + 1) is { } next
        && CheckConsume.CheckConsumeResult(next._needItem);

    private bool Open(string tab) => (Game.IsOpen<PopupSkill>() || Hands.Open("Menu/Skill")) && Hands.Tab(tab);

    private void Improve(Category category)
    {
        // Skills without a record have a null level and sort first. ToList keeps the order fixed
        // while Grow changes the levels.
        foreach (var id in Ids(category).OrderBy(id => Manager.GetSkill(id)?._level).ToList())
        {
            if ((Manager.IsGet(id) || CanLevel(id) || CanFame(id) || CanBreakLimit(id)) && Open($"{category}"))
            {
                Hands.Visit(Find($"Grid/{id}"), () => Grow(category, id));
            }

            // Asked after Grow, so a skill learned just now can be placed in the same pass.
            if (Manager.IsHave(id) && !Manager.IsEquip(id) && FreePlace(category) is { } place && Open($"{category}"))
            {
                Hands.Use($"Places/{place}", $"Grid/{id}");
            }
        }
    }

    private void Grow(Category category, int id)
    {
        var fameUp = category == Category.Active ? "SkillFameUp/FameUpBtn" : "SkillPassiveFameUp/FameUpBtn";
        Hands.Press("GetBtn");
        Hands.Repeat(() => CanFame(id) ? Hands.Use("Buttons/FameUpBtn", fameUp) : CanLevel(id) && Hands.Press("Buttons/LvUpBtn"), most: 8);
        if (CanBreakLimit(id))
        {
            Hands.Use("Buttons/LimitBreakBtn", "SkillLimitBreak/LimitBreakBtn");
        }
    }

    private bool RaiseMastery() => NextMastery() is { } row
        && (Game.Shows($"Root/{row.id}") || Hands.Press($"PageButton/{row.page}/Button"))
        && Hands.Press($"Root/{row.id}")
        && (Hands.Press("GetBtn") || Hands.Press("LvUpBtn"));
}
