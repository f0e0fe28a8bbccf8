/*
 * Sends rearranged soul stones and takes the list in the reply, not the one sent, as the new
 * state. No contents function update is asked for.
 */
namespace Brimoth;

public sealed class WWWChangePosSoulStone : WWWData<ChangePosSoulStoneReq, ChangePosSoulStoneAck>
{
    protected override void Ack(ChangePosSoulStoneReq req, ChangePosSoulStoneAck ack) =>
        SoulStoneManager.Instance.SetList(ack._soulStones, contentsFunctionDataUpdate: false);
}

public sealed class ChangePosSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class ChangePosSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
}
