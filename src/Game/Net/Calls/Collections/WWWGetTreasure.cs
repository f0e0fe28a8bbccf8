/*
 * Loads the treasures; the static Ack stores the list, and the override for this call's own answer
 * only passes on to it.
 */
namespace Brimoth;

public sealed class WWWGetTreasure : WWWData<GetTreasureReq, GetTreasureAck>
{
    public static void Ack(GetTreasureAck ack) => TreasureManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: false);

    protected override void Ack(GetTreasureReq req, GetTreasureAck ack) => Ack(ack);
}

public sealed class GetTreasureReq : ReqParam;

public sealed class GetTreasureAck : AckParam
{
    public List<TreasureData>? _list;
}
