namespace Brimoth;

public sealed class WWWTestMastery : WWWData<TestMasteryReq, TestMasteryAck>;

public sealed class TestMasteryReq : ReqParam
{
    public int _id;
    public int _level;
}

public sealed class TestMasteryAck : AckParam
{
    public List<Mastery> _masterys = [];
}
