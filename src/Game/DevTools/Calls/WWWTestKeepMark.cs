namespace Brimoth;

public sealed class WWWTestKeepMark : WWWData<TestKeepMarkReq, TestKeepMarkAck>;

public sealed class TestKeepMarkReq : ReqParam
{
    public int _id;
    public int _level;
}

public sealed class TestKeepMarkAck : AckParam
{
    public List<KeepMark> _list = [];
}
