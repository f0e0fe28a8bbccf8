/*
 * Asks for a treasure at a given level and hands the answer's list to the treasure manager, which
 * updates the bonuses in the same call.
 */
namespace Brimoth;

public sealed class WWWTestAddTreasure : DevCall<TestAddTreasureReq, TestAddTreasureAck>
{
    protected override void Apply(TestAddTreasureReq req, TestAddTreasureAck ack) =>
        TreasureManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: true);
}

public sealed class TestAddTreasureReq : ReqParam
{
    public int _treasureId;
    public int _level;
}

public sealed class TestAddTreasureAck : AckParam
{
    public List<TreasureData> _list = [];
}
