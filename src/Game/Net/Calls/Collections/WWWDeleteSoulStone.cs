/*
 * Stores the soul stones answered for a deletion, then closes the confirm popup and has the soul
 * stone view drop them; either may be closed already, and is then skipped.
 */
namespace Brimoth;

public sealed class WWWDeleteSoulStone : WWWData<DeleteSoulStoneReq, DeleteSoulStoneAck>
{
    protected override void Ack(DeleteSoulStoneReq req, DeleteSoulStoneAck ack)
    {
        SoulStoneManager.Instance.SetList(ack._soulStones, contentsFunctionDataUpdate: true);
        PopupManager.Find<PopupCollection_SoulStone_DeleteConfirm>()?.Close();
        CollectionViewSoulStone.Find()?.DeleteSoulStone(ack._soulStones);
    }
}

public sealed class DeleteSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class DeleteSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
}
