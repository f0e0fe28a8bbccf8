namespace Brimoth;

public sealed class WWWTestSoulStone : WWWData<TestSoulStoneReq, TestSoulStoneAck>;

public sealed class TestSoulStoneReq : ReqParam
{
    public int _id;
    public int _posX;
    public int _posY;
}

public sealed class TestSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
}
