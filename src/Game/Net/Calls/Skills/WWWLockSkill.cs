namespace Brimoth;

public sealed class WWWLockSkill : WWWData<LockSkillReq, LockSkillAck>
{
    protected override void Ack(LockSkillReq req, LockSkillAck ack)
    {
        ack._skillList.ForEach(static skill => SkillManager.Instance.SetSkill(skill, contentsFunctionDataUpdate: false));
        SkillManager.Instance.ClearSkillAutoSetting();
        // TODO(PopupSkill): UpdateView() of it and of both skill detail screens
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
