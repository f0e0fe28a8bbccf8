/*
 * Gives the normal mailbox the index of its last mail, then has the main scene update its new
 * marks.
 */
namespace Brimoth;

public sealed class WWWGetLastStorage : WWWData<GetLastStorageReq, GetLastStorageAck>
{
    public override bool IsGuarded => false;

    public static void Ack(GetLastStorageAck ack)
    {
        // Set before the update, so that marks depending on this index see the new value.
        StorageManager.Instance.GetStorage(Storage.eType.NormalStorage).SetLastIndex(ack._normalStorageLastIdx);
        MainScene.InvokeUpdateNew();
    }

    protected override void Ack(GetLastStorageReq req, GetLastStorageAck ack) => Ack(ack);
}

public sealed class GetLastStorageReq : ReqParam;

public sealed class GetLastStorageAck : AckParam
{
    public long _normalStorageLastIdx;
    public long _auctionStorageLastIdx;
}
