namespace Brimoth;

public sealed class WWWDeleteSoulStone : WWWData<DeleteSoulStoneReq, DeleteSoulStoneAck>;

public sealed class DeleteSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class DeleteSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
}
