namespace Brimoth;

public sealed class WWWTestSkill : DevCall<TestSkillReq, TestSkillAck>
{
    protected override void Apply(TestSkillReq req, TestSkillAck ack) => Reload<WWWGetSkill>();
}

public sealed class TestSkillReq : ReqParam
{
    // In place of an id
    public const int All = -1;
    public const int ResetAll = -2;

    public Type _type = Type.Set;
    public int _skillId;

    /// <summary>Level and fame stay as they are when negative.</summary>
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
