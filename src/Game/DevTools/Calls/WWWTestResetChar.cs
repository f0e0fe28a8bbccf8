namespace Brimoth;

public sealed class WWWTestResetChar : WWWData<TestResetCharReq, TestResetCharAck>;

public sealed class TestResetCharReq : ReqParam;

public sealed class TestResetCharAck : AckParam;
