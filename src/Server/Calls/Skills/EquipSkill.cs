namespace Brimoth.GameServer;

/// <summary>Stores the ten presets of one kind.</summary>
public sealed class EquipSkill : Rule<EquipSkillReq, EquipSkillAck>
{
    protected override EquipSkillAck Answer(Call call, EquipSkillReq request)
    {
        var skills = call.Account.Get<GetSkillAck>();
        foreach (var preset in request._skillEquipList)
        {
            skills._skillEquipList.Find(other => other._slot == preset._slot)?._skillIds = Places(preset, skills._skillList);
        }

        return new() { _skillEquipList = skills._skillEquipList };
    }

    /// <summary>A place stays empty unless it holds an owned skill of the preset's kind, and each skill takes one place only.</summary>
    private static List<int> Places(SkillEquip preset, List<Skill> owned)
    {
        var category = preset._slot > SkillEquip.PASSIVE_SLOT_INDEX
            ? DesignCharacterSkill.Data.Category.Passive
            : DesignCharacterSkill.Data.Category.Active;
        var unplaced = owned.Where(skill => skill.GetDesignCharacterSkill()?._category == category)
            .Select(skill => skill._skillId).ToHashSet();
        return
        [
            .. Enumerable.Range(0, DesignCharacterSkill._skillEquip)
                .Select(preset._skillIds.ElementAtOrDefault)
                .Select(id => unplaced.Remove(id) ? id : 0),
        ];
    }
}
