/*
 * Take combines the managers' state at the moment of the call with the battle's score and
 * remaining time, and EquippedSkills supplies the skill list.
 */
using LegendCategory = Brimoth.DesignLegend.Data.Category;
using SkillCategory = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The player as others will meet him in their fights with the world boss.</summary>
public static class ShadowSnapshot
{
    public static ShadowUser Take(BattleData battle)
    {
        // Needs a hero in the current party: the "!" checks nothing, and without one the reads
        // below throw.
        var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
        var legends = LegendManager.Instance;
        var look = legends.GetLegendEquip(LegendCategory.Normal);
        var weapon = legends.GetLegendEquip(LegendCategory.Weapon);
        return new ShadowUser
        {
            _characterId = hero._designId,
            _weaponItemId = EquipmentManager.Instance.GetEquipmentEquipItemId(DesignEquipment.Data.Slot.Weapon),
            _equippedLegendId = look,
            _weaponLegendId = weapon,
            _legendIds = $"{look},{weapon},{legends.GetLegendEquip(LegendCategory.WeaponCore)}",
            _skills = EquippedSkills(),
            _attackDistance = hero.GetAttackDistance(battle._designStage),
            _attackSpeed = hero.GetAttackSpeed(battle._designStage),
            _moveSpeed = hero.GetMoveSpeed(battle._designStage),
            _score = battle.GetBossScore(),
            _deathTime = battle.GetRemainTime(),
        };
    }

    /// <summary>
    /// Lists the active skills first, then the passive ones. OfType drops ids for which GetSkill
    /// finds nothing, and each entry is a new Skill that carries just id, fame and level.
    /// </summary>
    private static List<Skill> EquippedSkills()
    {
        var skills = SkillManager.Instance;
        // Where nothing is stored for the current slot, the empty list leaves the passive skills
        // alone.
        var active = skills.GetSkillEquip(SkillCategory.Active, skills.GetSkillSlot())?._skillIds ?? [];
        return
        [
            .. active.Concat(skills.GetPassiveSkillIds()).Select(skills.GetSkill).OfType<Skill>()
                .Select(skill => new Skill { _skillId = skill._skillId, fame = skill.fame, level = skill._level }),
        ];
    }
}
