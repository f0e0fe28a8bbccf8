/*
 * Sends a random option's lock state; no Ack is overridden here.
 */
namespace Brimoth;

public sealed class WWWLockRandomOption : WWWData<LockRandomOptionReq, LockRandomOptionAck>
{
    public override bool IsGuarded => false;
}

public sealed class LockRandomOptionReq : ReqParam
{
    public RandomOption _randomOption = new();
}

public sealed class LockRandomOptionAck : AckParam;
