/*
 * Sends an item lock that the client has already toggled, and takes the change back if the answer
 * is refused.
 */
namespace Brimoth;

public sealed class WWWUpdateItemLock : WWWData<UpdateItemLockReq, UpdateItemLockAck>
{
    public override bool IsGuarded => false;

    /// <summary>The lock was toggled before the request; a refusal toggles it back.</summary>
    protected override bool GetAckState(AckParam ack)
    {
        // The base judges the answer first, and its verdict is returned unchanged after the flag
        // is restored.
        var isStored = base.GetAckState(ack);
        if (!isStored)
        {
            var itemLock = GetReq()._data;
            itemLock._isLock = !itemLock._isLock;
            UpdateInventory();
        }

        return isStored;
    }
}

public sealed class UpdateItemLockReq : ReqParam
{
    public ItemLock _data = new();
}

public sealed class UpdateItemLockAck : AckParam;
