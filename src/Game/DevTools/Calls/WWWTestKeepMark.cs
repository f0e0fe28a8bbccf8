/*
 * Sets the level of one keep mark, or of all through a negative id; the answer's list takes the
 * same path in each case.
 */
namespace Brimoth;

public sealed class WWWTestKeepMark : DevCall<TestKeepMarkReq, TestKeepMarkAck>
{
    protected override void Apply(TestKeepMarkReq req, TestKeepMarkAck ack) =>
        KeepMarkManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: true);
}

public sealed class TestKeepMarkReq : ReqParam
{
    // In place of an id
    public const int All = -1;
    public const int ResetAll = -2;

    public int _id;
    public int _level;
}

public sealed class TestKeepMarkAck : AckParam
{
    public List<KeepMark> _list = [];
}
