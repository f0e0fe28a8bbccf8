/*
 * Works as WWWTestResetScenario does, for tutorials: the types in the request pick the client
 * saves to forget.
 */
namespace Brimoth;

public sealed class WWWTestTutorial : DevCall<TestTutorialReq, TestTutorialAck>
{
    protected override void Apply(TestTutorialReq req, TestTutorialAck ack) => ForgetSaves(req._tutorial);
}

public sealed class TestTutorialReq : ReqParam
{
    /// <summary>Client-save types.</summary>
    public List<int> _tutorial = [];
}

public sealed class TestTutorialAck : AckParam;
