namespace Brimoth;

public sealed class WWWChangePosSoulStone : WWWData<ChangePosSoulStoneReq, ChangePosSoulStoneAck>;

public sealed class ChangePosSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class ChangePosSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
}
