namespace Brimoth;

public sealed class WWWTestInvenMax : WWWData<TestInvenMaxReq, TestInvenMaxAck>;

public sealed class TestInvenMaxReq : ReqParam;

public sealed class TestInvenMaxAck : AckParam;
