namespace Brimoth;

public sealed class WWWLockPattern : WWWData<LockPatternReq, LockPatternAck>;

public sealed class LockPatternReq : ReqParam
{
    /// <summary>As the client holds it; the server turns the lock.</summary>
    public Pattern _data = new();
}

public sealed class LockPatternAck : AckParam
{
    public Pattern _data = new();
}
