/*
 * Fetches the mails of one mailbox, stores them and then tells the mail popup if it is open.
 */
namespace Brimoth;

public sealed class WWWGetStorage : WWWData<GetStorageReq, GetStorageAck>
{
    public override bool IsGuarded => false;

    public bool Req(Storage.eType type) => Send(req => req._type = type);

    protected override void Ack(GetStorageReq req, GetStorageAck ack)
    {
        // The mailbox is picked by the request's type, because the answer carries only the list.
        StorageManager.Instance.GetStorage(req._type).SetList(ack._listData);
        PopupManager.Find<PopupMail>()?.WWWGetStorageResult(req);
    }
}

public sealed class GetStorageReq : ReqParam
{
    public Storage.eType _type;
}

public sealed class GetStorageAck : AckParam
{
    public List<Storage> _listData = [];
}
