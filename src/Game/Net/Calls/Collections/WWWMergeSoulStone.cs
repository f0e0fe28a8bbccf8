/*
 * Merges soul stones: the manager takes in the resulting stones and acquired records before the
 * view is updated from the same list.
 */
namespace Brimoth;

public sealed class WWWMergeSoulStone : WWWData<MergeSoulStoneReq, MergeSoulStoneAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(MergeSoulStoneReq req, MergeSoulStoneAck ack)
    {
        // The returned id is kept for the notice, which is opened after the view has changed.
        var roomyStoneId = SoulStoneManager.Instance.Gain(ack._soulStones, ack._soulStoneAcquireds);
        CollectionViewSoulStone.Find()?.MergeSoulStone(ack._soulStones);
        PopupCollection_SoulStone_CountUpNotice.OpenIfAny(roomyStoneId);
    }
}

public sealed class MergeSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class MergeSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
}
