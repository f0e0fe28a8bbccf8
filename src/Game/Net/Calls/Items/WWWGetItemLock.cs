namespace Brimoth;

public sealed class WWWGetItemLock : WWWData<GetItemLockReq, GetItemLockAck>
{
    /// <summary>Static, so that the login's batch can apply it too.</summary>
    public static void Ack(GetItemLockAck ack) => Inventory.SetItemLock(ack._list);

    protected override void Ack(GetItemLockReq req, GetItemLockAck ack) => Ack(ack);
}

public sealed class GetItemLockReq : ReqParam;

public sealed class GetItemLockAck : AckParam
{
    public List<ItemLock> _list = [];
}
