/*
 * Locks or unlocks a skill and copies the returned lock flags onto the skills held by
 * SkillManager. An ID that the manager does not know is skipped.
 */
namespace Brimoth;

public sealed class WWWLockSkill : WWWData<LockSkillReq, LockSkillAck>
{
    protected override void Ack(LockSkillReq req, LockSkillAck ack)
    {
        // Only the lock is taken: the client may have raised the level since it asked.
        ack._skillList.ForEach(static skill => SkillManager.Instance.GetSkill(skill._skillId)?._isLock = skill._isLock);
        // The flags have changed by now, so the auto setting is dropped before the four views
        // below redraw.
        SkillManager.Instance.ClearSkillAutoSetting();
        PopupManager.Find<PopupSkill>()?.UpdateView();
        PopupManager.Find<PopupSkill_ActiveDetailInfo>()?.UpdateView();
        PopupManager.Find<PopupSkill_ActiveLimitBreakDetailInfo>()?.UpdateView();
        PopupManager.Find<PopupSkill_PassiveDetailInfo>()?.UpdateView();
    }
}

public sealed class LockSkillReq : ReqParam
{
    public int _skillId;
    public bool _isLock;
}

public sealed class LockSkillAck : AckParam
{
    public List<Skill> _skillList = [];
}
