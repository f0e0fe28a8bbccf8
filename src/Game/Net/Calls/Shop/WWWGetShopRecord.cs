/*
 * Fetches the shop records and hands them to ShopManager; the static Ack does it all, so a reply
 * can be applied without this request.
 */
namespace Brimoth;

public sealed class WWWGetShopRecord : WWWData<GetShopRecordReq, GetShopRecordAck>
{
    public static void Ack(GetShopRecordAck ack) => ShopManager.Instance.SetShopRecordList(ack._list);

    protected override void Ack(GetShopRecordReq req, GetShopRecordAck ack) => Ack(ack);
}

public sealed class GetShopRecordReq : ReqParam;

public sealed class GetShopRecordAck : AckParam
{
    public List<ShopRecord> _list = [];
}
