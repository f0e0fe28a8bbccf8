/*
 * Fetches the soul stones with their acquired records and passes the whole reply to the shared
 * Records, which takes both lists in one call.
 */
namespace Brimoth;

public sealed class WWWGetSoulStone : WWWData<GetSoulStoneReq, GetSoulStoneAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetSoulStoneAck ack) => Global.Instance.Records.Set(ack);

    protected override void Ack(GetSoulStoneReq req, GetSoulStoneAck ack) => Ack(ack);
}

public sealed class GetSoulStoneReq : ReqParam;

public sealed class GetSoulStoneAck : AckParam
{
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
}
