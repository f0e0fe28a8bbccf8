/*
 * The answer names no saves, so the types that were sent decide which are forgotten before the
 * main scene restarts.
 */
namespace Brimoth;

public sealed class WWWTestResetScenario : DevCall<TestResetScenarioReq, TestResetScenarioAck>
{
    protected override void Apply(TestResetScenarioReq req, TestResetScenarioAck ack) => ForgetSaves(req._scenario);
}

public sealed class TestResetScenarioReq : ReqParam
{
    /// <summary>Client-save types.</summary>
    public List<int> _scenario = [];
}

public sealed class TestResetScenarioAck : AckParam;
