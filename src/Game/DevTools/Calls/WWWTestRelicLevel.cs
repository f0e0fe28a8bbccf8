/*
 * Sets the level of one relic or of all, and stores the answer's list with an update of the
 * bonuses.
 */
namespace Brimoth;

public sealed class WWWTestRelicLevel : DevCall<TestRelicLevelReq, TestRelicLevelAck>
{
    protected override void Apply(TestRelicLevelReq req, TestRelicLevelAck ack) =>
        RelicManager.Instance.SetRelicList(ack._relicList, contentsFunctionDataUpdate: true);
}

public sealed class TestRelicLevelReq : ReqParam
{
    /// <summary>In place of an id; 0 stands for all.</summary>
    public const int ResetAll = -1;

    /// <summary>
    /// A relic's id, 0 for all or -1 for a reset.
    /// </summary>
    public int _designId;
    public int _level;
}

public sealed class TestRelicLevelAck : AckParam
{
    public List<Relic> _relicList = [];
}
