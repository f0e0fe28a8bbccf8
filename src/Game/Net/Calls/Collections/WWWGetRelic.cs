/*
 * Loads the relics; the static Ack can also apply an answer without a request, and the override
 * only passes on to it.
 */
namespace Brimoth;

public sealed class WWWGetRelic : WWWData<GetRelicReq, GetRelicAck>
{
    public static void Ack(GetRelicAck ack) => RelicManager.Instance.SetRelicList(ack._relicList, contentsFunctionDataUpdate: false);

    protected override void Ack(GetRelicReq req, GetRelicAck ack) => Ack(ack);
}

public sealed class GetRelicReq : ReqParam;

public sealed class GetRelicAck : AckParam
{
    public List<Relic> _relicList = [];
}
