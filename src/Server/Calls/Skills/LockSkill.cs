/*
 * Sets or clears the lock of an owned skill and returns only that skill, already changed.
 */
namespace Brimoth.GameServer;

public sealed class LockSkill : Rule<LockSkillReq, LockSkillAck>
{
    protected override LockSkillAck Answer(Call call, LockSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        skill._isLock = request._isLock;
        return new() { _skillList = [skill] };
    }
}
