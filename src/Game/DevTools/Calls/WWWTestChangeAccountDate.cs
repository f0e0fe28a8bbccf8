namespace Brimoth;

public sealed class WWWTestChangeAccountDate : WWWData<TestChangeAccountDateReq, TestChangeAccountDateAck>;

public sealed class TestChangeAccountDateReq : ReqParam
{
    public int _changeDay;
    public int _changeHour;
    public int _changeMin;
}

public sealed class TestChangeAccountDateAck : AckParam;
