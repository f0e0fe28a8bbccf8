/*
 * Flips the lock of an owned pattern; the request only tells which pattern, not which state.
 */
namespace Brimoth.GameServer;

public sealed class LockPattern : Rule<LockPatternReq, LockPatternAck>
{
    protected override LockPatternAck Answer(Call call, LockPatternReq request)
    {
        var pattern = Patterns.Owned(call, request._data);
        pattern._isLock = !pattern._isLock;
        return new() { _data = pattern };
    }
}
