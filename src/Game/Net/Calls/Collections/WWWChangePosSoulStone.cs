/*
 * Sends soul stones that were moved and stores the places the server answers with, leaving out
 * those moved again since.
 */
namespace Brimoth;

public sealed class WWWChangePosSoulStone : WWWData<ChangePosSoulStoneReq, ChangePosSoulStoneAck>
{
    /// <summary>A stone that has been moved again meanwhile keeps its newer place.</summary>
    protected override void Ack(ChangePosSoulStoneReq req, ChangePosSoulStoneAck ack)
    {
        var stones = SoulStoneManager.Instance;
        // A stone the manager does not know yields null, which is not true, so it stays in the
        // list and is stored.
        var unmoved = ack._soulStones.FindAll(stone => stones.GetData(stone._idx)?._positionUpdate != true);
        stones.SetList(unmoved, contentsFunctionDataUpdate: false);
    }
}

public sealed class ChangePosSoulStoneReq : ReqParam
{
    public List<SoulStone> _soulStones = [];
}

public sealed class ChangePosSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
}
