using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// Some goals count what happens from the moment they begin, and can't be reached once everything is at its top level. They count as reached
/// then, in missions as in the guide: nobody loses a reward by having grown too far. Who only lacks the means is to earn them, and for that
/// the guide alone makes exceptions, in <see cref="GuideLimits"/>.
/// </summary>
public static class GoalLimits
{
    private static EquipmentManager Gear => EquipmentManager.Instance;

    /// <summary>Nothing that it counts has a level left, whatever the player could pay.</summary>
    public static bool IsExhausted(CriteriaData criteria) => (TYPE)criteria._type switch
    {
        TYPE.Equip_LevelUp => AreFullGrown(TableManager.Require<DesignEquipment>()._data.Where(HasLevels),
            static row => Gear.GetNextLevelPrice(row) is not null || Gear.IsExpandLevel(row._itemId)),
        TYPE.Skill_LevelUp => AreFullGrown(Skills, static skill => skill.NextLevelPrice is not null || HasNextFame(skill)),
        TYPE.Skill_FameUp => AreFullGrown(Skills, HasNextFame),
        TYPE.Pattern_LvUpCount => AreFullGrown(PatternManager.Instance.GetList().Values, static pattern => PatternRules.GetLevelUpPrice(pattern) is not null),
        TYPE.Pet_Lvup => AreFullGrown(PetManager.Instance._list.Values, PetRules.HasNextLevel),
        TYPE.Altar_LvUpCount => AltarManager.Instance.GetDesignAltar()?.IsMaxLevel() == true,
        TYPE.KeepMark_LevelUp => AreFullGrown(TableManager.Require<DesignKeepMark>()._data,
            static row => KeepMarkManager.Instance.Get(row.id)?.GetDesignKeepMarkEnchant() is not { } level || level.Next() is not null),
        _ => false,
    };

    private static IEnumerable<SkillProgress> Skills => SkillManager.Instance.GetSkillList().Values.Select(static skill => skill.GetProgress());

    /// <summary>Limit breaks count as well, but hardly anybody gets what they cost without gems.</summary>
    private static bool HasNextFame(SkillProgress skill) => skill.Fame < skill.Row._maxFame;

    /// <summary>Who has none yet can still get one.</summary>
    private static bool AreFullGrown<T>(IEnumerable<T> owned, Func<T, bool> canGrow) => owned.Any() && !owned.Any(canGrow);

    private static bool HasLevels(DesignEquipment.Data row) =>
        row._slot is Slot.Weapon or Slot.Armor or Slot.Accessory && !row._isEgoGrade && Gear.IsHeld(row._itemId);
}
