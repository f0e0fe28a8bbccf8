namespace Brimoth;

public sealed class WWWTestCopyUser : WWWData<TestCopyUserReq, TestCopyUserAck>;

public sealed class TestCopyUserReq : ReqParam
{
    public bool _isLive;
    public int _userId;
    public string? _userKey;
}

public sealed class TestCopyUserAck : AckParam;
