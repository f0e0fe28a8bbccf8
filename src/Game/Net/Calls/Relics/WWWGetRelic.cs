/*
 * Loads the player's relics into the shared Records.
 */
namespace Brimoth;

public sealed class WWWGetRelic : WWWData<GetRelicReq, GetRelicAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetRelicAck ack) => Global.Instance.Records.Set(ack);

    /// <summary>
    /// Shares the static overload with WWWGetGameData, so a change there affects both paths.
    /// </summary>
    protected override void Ack(GetRelicReq req, GetRelicAck ack) => Ack(ack);
}

public sealed class GetRelicReq : ReqParam;

public sealed class GetRelicAck : AckParam
{
    public List<Relic> _relicList = [];
}
