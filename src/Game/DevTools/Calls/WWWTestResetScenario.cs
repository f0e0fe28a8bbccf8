namespace Brimoth;

public sealed class WWWTestResetScenario : WWWData<TestResetScenarioReq, TestResetScenarioAck>;

public sealed class TestResetScenarioReq : ReqParam
{
    /// <summary>Client-save types.</summary>
    public List<int> _scenario = [];
}

public sealed class TestResetScenarioAck : AckParam;
