namespace Brimoth;

public sealed class WWWTestTutorial : WWWData<TestTutorialReq, TestTutorialAck>;

public sealed class TestTutorialReq : ReqParam
{
    /// <summary>Client-save types.</summary>
    public List<int> _tutorial = [];
}

public sealed class TestTutorialAck : AckParam;
