/*
 * Hands the loaded item locks to the inventory; the static Ack can apply such an answer without a
 * request object.
 */
namespace Brimoth;

public sealed class WWWGetItemLock : WWWData<GetItemLockReq, GetItemLockAck>
{
    public static void Ack(GetItemLockAck ack) => Inventory.SetItemLock(ack._list);

    protected override void Ack(GetItemLockReq req, GetItemLockAck ack) => Ack(ack);
}

public sealed class GetItemLockReq : ReqParam;

public sealed class GetItemLockAck : AckParam
{
    public List<ItemLock> _list = [];
}
