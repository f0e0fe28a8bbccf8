/*
 * Fetches the owned treasures; the shared Records takes the whole reply, including a list that may
 * be null.
 */
namespace Brimoth;

public sealed class WWWGetTreasure : WWWData<GetTreasureReq, GetTreasureAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetTreasureAck ack) => Global.Instance.Records.Set(ack);

    protected override void Ack(GetTreasureReq req, GetTreasureAck ack) => Ack(ack);
}

public sealed class GetTreasureReq : ReqParam;

public sealed class GetTreasureAck : AckParam
{
    public List<TreasureData>? _list;
}
