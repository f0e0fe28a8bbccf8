/*
 * Sends a user's id, name and battle values; without an Apply, the answer only closes the
 * developer popups.
 */
namespace Brimoth;

public sealed class WWWTestData : DevCall<TestDataReq, TestDataAck>;

public sealed class TestDataReq : ReqParam
{
    public int _userId;
    public string? _userName;
    public double _hp;
    public double _attack;
    public double _defence;
    public double _battlePoint;
}

public sealed class TestDataAck : AckParam;
