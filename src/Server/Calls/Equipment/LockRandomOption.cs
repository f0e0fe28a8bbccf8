/*
 * Sets the lock of one random option as asked. Type, item and slot must all match; if no option
 * does, nothing changes and the answer is the same.
 */
namespace Brimoth.GameServer;

public sealed class LockRandomOption : Rule<LockRandomOptionReq, LockRandomOptionAck>
{
    protected override LockRandomOptionAck Answer(Call call, LockRandomOptionReq request)
    {
        var asked = request._randomOption;
        if (call.Account.Get<GetRandomOptionAck>()._randomOptions.Find(option =>
            option.type == asked.type && option._itemId == asked._itemId && option._slot == asked._slot) is { } option)
        {
            option._isLock = asked._isLock;
        }

        return new();
    }
}
