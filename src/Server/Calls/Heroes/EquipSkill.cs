/*
 * Overwrites the account's skill presets with those sent, matched by slot, and answers with the
 * whole stored list. Slots the account doesn't have are ignored.
 */
namespace Brimoth.GameServer;

/// <summary>Stores the ten presets of one kind.</summary>
public sealed class EquipSkill : Rule<EquipSkillReq, EquipSkillAck>
{
    protected override EquipSkillAck Answer(Call call, EquipSkillReq request)
    {
        var skills = call.Account.Get<GetSkillAck>();
        var owned = skills._skillList.Select(skill => skill._skillId).ToHashSet();
        foreach (var preset in request._skillEquipList)
        {
            if (skills._skillEquipList.Find(other => other._slot == preset._slot) is { } stored)
            {
                // Unowned ids become 0 instead of being dropped, which keeps positions: 5, 9, 7
                // without 9 becomes 5, 0, 7.
                stored._skillIds = [.. preset._skillIds.Take(stored._skillIds.Count).Select(id => owned.Contains(id) ? id : 0)];
            }
        }

        return new() { _skillEquipList = skills._skillEquipList };
    }
}
