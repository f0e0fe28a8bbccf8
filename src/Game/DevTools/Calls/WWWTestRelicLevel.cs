namespace Brimoth;

public sealed class WWWTestRelicLevel : WWWData<TestRelicLevelReq, TestRelicLevelAck>;

public sealed class TestRelicLevelReq : ReqParam
{
    public int _designId;
    public int _level;
}

public sealed class TestRelicLevelAck : AckParam
{
    public List<Relic> _relicList = [];
}
