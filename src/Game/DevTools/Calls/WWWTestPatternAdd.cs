namespace Brimoth;

public sealed class WWWTestPatternAdd : WWWData<TestPatternAddReq, TestPatternAddAck>;

public sealed class TestPatternAddReq : ReqParam
{
    public int _designId;
    public int _level;
}

public sealed class TestPatternAddAck : AckParam
{
    public PatternInfo _info = new();
    public List<Pattern> _list = [];
}
