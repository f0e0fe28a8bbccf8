namespace Brimoth;

public sealed class WWWTestResetItem : WWWData<TestResetItemReq, TestResetItemAck>;

public sealed class TestResetItemReq : ReqParam;

public sealed class TestResetItemAck : AckParam;
