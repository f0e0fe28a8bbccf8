/*
 * Sends a legend level; the answer carries nothing, so the legend is fetched again and the bonuses
 * follow.
 */
namespace Brimoth;

public sealed class WWWTestLegendLevel : DevCall<TestLegendLevelReq, TestLegendLevelAck>
{
    protected override void Apply(TestLegendLevelReq req, TestLegendLevelAck ack) => Reload<WWWGetLegend>();
}

public sealed class TestLegendLevelReq : ReqParam
{
    public int _level;
}

public sealed class TestLegendLevelAck : AckParam;
