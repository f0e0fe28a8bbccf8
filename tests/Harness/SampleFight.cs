namespace Brimoth.Harness;

/// <summary>A fight with all that can be on the field, for pictures and measures. It changes the client alone.</summary>
public static class SampleFight
{
    /// <summary>The hero takes four pets along, and uses these skills by himself.</summary>
    public static void Arm(this BattleData battle, params int[] skillIds)
    {
        var skills = SkillManager.Instance;
        var slot = skills.GetSkillSlot();
        skills.SetSkillList([.. skillIds.Select(id => new Skill { _skillId = id, level = 1 })], contentsFunctionDataUpdate: true);
        skills.SetSkillEquip(new SkillEquip { _slot = slot, _skillIds = [.. skillIds] });
        skills.SetAutoSetting(slot, [.. Enumerable.Repeat(true, DesignCharacterSkill._useSkillEquip)]);
        battle.RefreshSkills();

        var pets = TableManager.Require<DesignPet>()._data.TakeLast(EquipManager.EQUIP_COUNT_PET).ToList();
        PetManager.Instance.SetData(pets.ConvertAll(row => new Pet { _designId = row.id, _level = 1 }), contentsFunctionDataUpdate: true);
        EquipManager.Instance.GetLastEquip(Equip.eType.Pet)._equips = pets.ConvertAll(row => (long)row.id);
        battle.PetSummon();
    }

    /// <summary>More hit points and mana than a fight can use up.</summary>
    public static void MakeImmortal(this BattleObjectBase unit) => unit._hp = unit._hpMax = unit._mp = unit._mpMax = 1e12;

    /// <summary>A hit without attacker, spread or effect.</summary>
    public static void TakePlainHit(this BattleObjectBase unit, double damage) => unit.Damage(new() { Attack = damage });
}
