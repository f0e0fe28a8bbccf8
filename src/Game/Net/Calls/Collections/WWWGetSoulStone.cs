/*
 * Loads the soul stones and the record of acquired ones.
 */
namespace Brimoth;

public sealed class WWWGetSoulStone : WWWData<GetSoulStoneReq, GetSoulStoneAck>
{
    public static void Ack(GetSoulStoneAck ack)
    {
        // Init comes first, as it would otherwise run over the lists set below; the two SetList
        // calls differ by element type.
        SoulStoneManager.Instance.Init();
        SoulStoneManager.Instance.SetList(ack._soulStones, contentsFunctionDataUpdate: false);
        SoulStoneManager.Instance.SetList(ack._soulStoneAcquireds);
    }

    protected override void Ack(GetSoulStoneReq req, GetSoulStoneAck ack) => Ack(ack);
}

public sealed class GetSoulStoneReq : ReqParam;

public sealed class GetSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
}
