namespace Brimoth;

public sealed class WWWUpdateItemLock : WWWData<UpdateItemLockReq, UpdateItemLockAck>
{
    public override bool IsGuarded => false;
}

public sealed class UpdateItemLockReq : ReqParam
{
    public ItemLock _data = new();
}

public sealed class UpdateItemLockAck : AckParam;
