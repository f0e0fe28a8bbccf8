namespace Brimoth;

public sealed class WWWTestPatternReset : WWWData<TestPatternResetReq, TestPatternResetAck>;

public sealed class TestPatternResetReq : ReqParam;

public sealed class TestPatternResetAck : AckParam
{
    public PatternInfo _info = new();
    public List<Pattern> _list = [];
}
