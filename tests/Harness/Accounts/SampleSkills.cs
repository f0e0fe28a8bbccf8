namespace Brimoth.Harness;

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
}
