namespace Brimoth;

public sealed class WWWTestAddTreasure : WWWData<TestAddTreasureReq, TestAddTreasureAck>;

public sealed class TestAddTreasureReq : ReqParam
{
    public int _treasureId;
    public int _level;
}

public sealed class TestAddTreasureAck : AckParam
{
    public List<TreasureData> _list = [];
}
