using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// Some goals count what happens from the moment they begin, and can't be reached once everything is at its top level. They count as reached
/// then: nobody loses a reward by having grown too far.
/// </summary>
public static class GoalLimits
{
    /// <summary>Points that a goal of the guide asks to spend are paid so many times by the goal before.</summary>
    private const int PaidTimes = 2;

    private static EquipmentManager Gear => EquipmentManager.Instance;

    public static bool IsExhausted(CriteriaData criteria) => (TYPE)criteria._type switch
    {
        TYPE.Equip_LevelUp => AreFullGrown(TableManager.Require<DesignEquipment>()._data.Where(HasLevels),
            static row => Gear.GetNextLevelPrice(row) is not null || Gear.IsExpandLevel(row._itemId)),
        TYPE.Skill_LevelUp => AreFullGrown(Skills, static skill => skill.NextLevelPrice is not null || HasNextFame(skill)),
        TYPE.Skill_FameUp => AreFullGrown(Skills, HasNextFame),
        TYPE.Pattern_LvUpCount => AreFullGrown(PatternManager.Instance.GetList().Values, static pattern => PatternRules.GetLevelUpPrice(pattern) is not null),
        TYPE.Pet_Lvup => AreFullGrown(PetManager.Instance._list.Values, PetRules.HasNextLevel),
        TYPE.GetSoulStone => !SoulStoneManager.Instance.CheckGacha(),
        TYPE.Altar_LvUpCount => AltarManager.Instance.GetDesignAltar()?.IsMaxLevel() == true,
        TYPE.KeepMark_LevelUp => AreKeepMarksMaxed(),

        // It is meant for the first treasure.
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.Gold) => TreasureManager.Instance.GetList().Count > 0,
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.TraitPoints) => AreTraitsBeyond(criteria._value),
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.MasteryPoints) => AreMasteriesMaxed(),
        _ => false,
    };

    private static IEnumerable<SkillProgress> Skills => SkillManager.Instance.GetSkillList().Values.Select(static skill => skill.GetProgress());

    /// <summary>Limit breaks count as well, but hardly anybody gets what they cost without gems.</summary>
    private static bool HasNextFame(SkillProgress skill) => skill.Fame < skill.Row._maxFame;

    /// <summary>Who has none yet can still get one.</summary>
    private static bool AreFullGrown<T>(IEnumerable<T> owned, Func<T, bool> canGrow) => owned.Any() && !owned.Any(canGrow);

    private static bool HasLevels(DesignEquipment.Data row) =>
        row._slot is Slot.Weapon or Slot.Armor or Slot.Accessory && !row._isEgoGrade && Gear.IsHeld(row._itemId);

    /// <summary>What monsters further on carry doesn't count until he has found some of it.</summary>
    private static bool AreKeepMarksMaxed() => KeepMarkManager.Instance._list.Count > 0
        && TableManager.Require<DesignKeepMark>()._data.TrueForAll(static row => KeepMarkManager.Instance.Get(row.id) is { } mark
            ? mark.GetDesignKeepMarkEnchant() is { } level && level.Next() is null
            : Global.Instance._inventory.GetCount(row.needItem) < 1);

    /// <summary>What the goal before has paid buys no level any more, since he has done much more than is asked.</summary>
    private static bool AreTraitsBeyond(long points)
    {
        var levelOf = CharacteristicManager.Instance.GetCharacteristicLevel;
        return TableManager.Require<DesignCharacteristic>()._data
            .TrueForAll(row => CharacteristicRules.FindOpenLevel(row.id, levelOf(row.id) + 1, levelOf) is not { } next
                || next._needItem.GetAt(0).Value > PaidTimes * points);
    }

    private static bool AreMasteriesMaxed() =>
        TableManager.Require<DesignMasteryPage>()._data.TrueForAll(static page => MasteryManager.Instance.GetComplete(page.page) >= 1);
}
