/*
 * Replaces the account's lock entry for one type and item with the one sent.
 */
namespace Brimoth.GameServer;

public sealed class UpdateItemLock : Rule<UpdateItemLockReq, UpdateItemLockAck>
{
    protected override UpdateItemLockAck Answer(Call call, UpdateItemLockReq request)
    {
        var locks = call.Account.Get<GetItemLockAck>()._list;
        // An undefined type or unknown item still clears a matching entry, but none is added in
        // its place.
        locks.RemoveAll(other => other._type == request._data._type && other._itemId == request._data._itemId);
        if (Enum.IsDefined(request._data._type) && Call.Table<DesignItem>().GetData(request._data._itemId) is not null)
        {
            locks.Add(request._data);
        }

        return new();
    }
}
