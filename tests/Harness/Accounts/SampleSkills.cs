namespace Brimoth.Harness;

/// <summary>Skills and masteries for sample accounts.</summary>
public static class SampleSkills
{
    /// <summary>Gives the player these skills and lays them into an active preset; 0 leaves a place empty.</summary>
    public static void EquipSkills(this Call call, int slot, params int[] skillIds)
    {
        var skills = call.Account.Get<GetSkillAck>();
        var preset = skills._skillEquipList.Single(preset => preset._slot == slot);
        foreach (var (place, skillId) in skillIds.Index())
        {
            preset._skillIds[place] = skillId;
            if (skillId > 0 && !skills._skillList.Exists(skill => skill._skillId == skillId))
            {
                skills._skillList.Add(new() { _skillId = skillId, level = 1 });
            }
        }
    }

    /// <summary>Gives the player this skill, with level and fame packed as its record has them.</summary>
    public static Skill SetSkill(this Call call, int skillId, int level, int fame = 0)
    {
        var skills = call.Account.Get<GetSkillAck>()._skillList;
        skills.RemoveAll(skill => skill._skillId == skillId);
        skills.Add(new() { _skillId = skillId, level = level, fame = fame });
        return skills[^1];
    }

    public static void SetMasteries(this Call call, int level, params int[] masteryIds) =>
        call.Account.Get<GetMasteryAck>()._masterys.AddRange(masteryIds.Select(id => new Mastery { _designId = id, _level = level }));
}
