namespace Brimoth;

public sealed class WWWTest : DevCall<TestReq, TestAck>;

public sealed class TestReq : ReqParam
{
    /// <summary>1 and 2 move the guild league on.</summary>
    public int _type;
}

public sealed class TestAck : AckParam;
