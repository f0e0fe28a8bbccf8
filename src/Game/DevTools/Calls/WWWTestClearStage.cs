namespace Brimoth;

public sealed class WWWTestClearStage : WWWData<TestClearStageReq, TestClearStageAck>;

public sealed class TestClearStageReq : ReqParam
{
    public bool _isReset;
    public int _worldId;
    public int _stage;
}

public sealed class TestClearStageAck : AckParam
{
    public List<Stage> _list = [];
}
