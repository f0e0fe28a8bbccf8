namespace Brimoth;

public sealed class WWWLockSkill : WWWData<LockSkillReq, LockSkillAck>;

public sealed class LockSkillReq : ReqParam
{
    public int _skillId;
    public bool _isLock;
}

public sealed class LockSkillAck : AckParam
{
    public List<Skill> _skillList = [];
}
