/*
 * Replaces the summon offers: the stored groups are cleared before the new ones are set, so that
 * offers missing from the reply disappear.
 */
namespace Brimoth;

public sealed class WWWGetGachaList : WWWData<GetGachaListReq, GetGachaListAck>
{
    public static void Ack(GetGachaListAck ack)
    {
        GachaManager.Instance.ClearGachaGroupList();
        GachaManager.Instance.SetGachaGroupList(ack._list);
    }

    protected override void Ack(GetGachaListReq req, GetGachaListAck ack)
    {
        Ack(ack);
        // Set by a caller with screens to redraw, such as the box for an outdated offer; the flag
        // comes from the request.
        if (req._isPoupOpen)
        {
            PopupManager.Find<PopupShop>()?.OnTab();
            PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.Gacha);
        }
    }
}

public sealed class GetGachaListReq : ReqParam
{
    public bool _isPoupOpen;
}

public sealed class GetGachaListAck : AckParam
{
    public List<GachaGroup> _list = [];
}
