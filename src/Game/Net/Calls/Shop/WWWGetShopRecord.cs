namespace Brimoth;

public sealed class WWWGetShopRecord : WWWData<GetShopRecordReq, GetShopRecordAck>
{
    /// <summary>Static, so that the login's batch can apply it too.</summary>
    public static void Ack(GetShopRecordAck ack) => ShopManager.Instance.SetShopRecordList(ack._list);

    protected override void Ack(GetShopRecordReq req, GetShopRecordAck ack) => Ack(ack);
}

public sealed class GetShopRecordReq : ReqParam;

public sealed class GetShopRecordAck : AckParam
{
    public List<ShopRecord> _list = [];
}
