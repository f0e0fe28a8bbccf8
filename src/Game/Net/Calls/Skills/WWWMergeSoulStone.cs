namespace Brimoth;

public sealed class WWWMergeSoulStone : WWWData<MergeSoulStoneReq, MergeSoulStoneAck>
{
    public override bool IsGuarded => false;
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
