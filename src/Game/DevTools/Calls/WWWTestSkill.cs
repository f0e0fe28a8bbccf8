namespace Brimoth;

public sealed class WWWTestSkill : WWWData<TestSkillReq, TestSkillAck>;

public sealed class TestSkillReq : ReqParam
{
    public Type _type = Type.Set;
    public int _skillId;
    public int _level;
    public int _fame;
    public int _category;

    public enum Type
    {
        None = 0,
        Learn = 1,
        Set = 2,
        Max = 3,
    }
}

public sealed class TestSkillAck : AckParam;
