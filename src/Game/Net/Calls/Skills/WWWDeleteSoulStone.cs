namespace Brimoth;

public sealed class WWWDeleteSoulStone : WWWData<DeleteSoulStoneReq, DeleteSoulStoneAck>
{
    protected override void Ack(DeleteSoulStoneReq req, DeleteSoulStoneAck ack)
    {
        SoulStoneManager.Instance.SetList(ack._soulStones, contentsFunctionDataUpdate: true);
        // TODO(PopupCollection_SoulStone_DeleteConfirm): close it
        // TODO(PopupCollection): DeleteSoulStone(ack._soulStones) of its soul-stone view, if there are any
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
