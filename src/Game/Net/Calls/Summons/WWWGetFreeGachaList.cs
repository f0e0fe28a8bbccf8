/*
 * Loads the free summon groups and then their records. Unlike WWWGetGachaList it does not clear
 * the stored groups first, and it refreshes no popup.
 */
namespace Brimoth;

public sealed class WWWGetFreeGachaList : WWWData<GetFreeGachaListReq, GetFreeGachaListAck>
{
    public static void Ack(GetFreeGachaListAck ack)
    {
        GachaManager.Instance.SetGachaGroupList(ack._list);
        GachaManager.Instance.SetGachaRecordList(ack._recordList);
    }

    protected override void Ack(GetFreeGachaListReq req, GetFreeGachaListAck ack) => Ack(ack);
}

public sealed class GetFreeGachaListReq : ReqParam;

public sealed class GetFreeGachaListAck : AckParam
{
    public List<GachaGroup> _list = [];
    public List<GachaRecord> _recordList = [];
}
