/*
 * Places a soul stone by id and position, then stores both lists of the answer.
 */
namespace Brimoth;

public sealed class WWWTestSoulStone : DevCall<TestSoulStoneReq, TestSoulStoneAck>
{
    protected override void Apply(TestSoulStoneReq req, TestSoulStoneAck ack)
    {
        SoulStoneManager.Instance.SetList(ack._soulStones, contentsFunctionDataUpdate: true);
        // The type of the list picks the overload: this one takes the acquired records, the one
        // above the stones.
        SoulStoneManager.Instance.SetList(ack._soulStoneAcquireds);
    }
}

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
