/*
 * Sets the level of one mastery or of all, and stores the answer's list the same way for each kind
 * of request.
 */
namespace Brimoth;

public sealed class WWWTestMastery : DevCall<TestMasteryReq, TestMasteryAck>
{
    protected override void Apply(TestMasteryReq req, TestMasteryAck ack) =>
        MasteryManager.Instance.SetList(ack._masterys, contentsFunctionDataUpdate: true);
}

public sealed class TestMasteryReq : ReqParam
{
    /// <summary>In place of an id; 0 stands for all.</summary>
    public const int ResetAll = -1;

    /// <summary>
    /// Here -1 resets, while in TestKeepMarkReq it means all.
    /// </summary>
    public int _id;
    public int _level;
}

public sealed class TestMasteryAck : AckParam
{
    public List<Mastery> _masterys = [];
}
