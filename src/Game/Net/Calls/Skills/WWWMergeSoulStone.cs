namespace Brimoth;

public sealed class WWWMergeSoulStone : WWWData<MergeSoulStoneReq, MergeSoulStoneAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(MergeSoulStoneReq req, MergeSoulStoneAck ack)
    {
        SoulStoneManager.Instance.Gain(ack._soulStones, ack._soulStoneAcquireds);
        // TODO(PopupCollection): MergeSoulStone(ack._soulStones) of its soul-stone view
        // TODO(PopupCollection_SoulStone_CountUpNotice): open it for the kind that Gain returns, if above 0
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
