/*
 * Asks for a pattern at a given level. The answer's info goes in first, without an update of the
 * bonuses, and its patterns are then gained.
 */
namespace Brimoth;

public sealed class WWWTestPatternAdd : DevCall<TestPatternAddReq, TestPatternAddAck>
{
    protected override void Apply(TestPatternAddReq req, TestPatternAddAck ack)
    {
        PatternManager.Instance.SetPatternInfo(ack._info, contentsFunctionDataUpdate: false);
        PatternManager.Instance.Gain(ack._list);
    }
}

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
