/*
 * Sends an empty request; its answer only closes the developer popups.
 */
namespace Brimoth;

public sealed class WWWTestInvenMax : DevCall<TestInvenMaxReq, TestInvenMaxAck>;

public sealed class TestInvenMaxReq : ReqParam;

public sealed class TestInvenMaxAck : AckParam;
