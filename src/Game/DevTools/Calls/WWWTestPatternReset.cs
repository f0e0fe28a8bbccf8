/*
 * Stores the patterns left after a reset through the code of the normal pattern call.
 */
namespace Brimoth;

public sealed class WWWTestPatternReset : DevCall<TestPatternResetReq, TestPatternResetAck>
{
    protected override void Apply(TestPatternResetReq req, TestPatternResetAck ack)
    {
        WWWGetPattern.Ack(new GetPatternAck { _info = ack._info, _list = ack._list });
        // The answer carries no equips, so they are fetched too, and the bonuses follow.
        Reload<WWWGetEquip>();
    }
}

public sealed class TestPatternResetReq : ReqParam;

public sealed class TestPatternResetAck : AckParam
{
    public PatternInfo _info = new();
    public List<Pattern> _list = [];
}
