namespace Brimoth;

public sealed class WWWTestLegendLevel : WWWData<TestLegendLevelReq, TestLegendLevelAck>;

public sealed class TestLegendLevelReq : ReqParam
{
    public int _level;
}

public sealed class TestLegendLevelAck : AckParam;
