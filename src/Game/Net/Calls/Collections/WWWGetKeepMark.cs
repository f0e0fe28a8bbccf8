/*
 * Loads the keep marks; the static Ack lets an answer be applied without sending this call, and
 * the override passes on to it.
 */
namespace Brimoth;

public sealed class WWWGetKeepMark : WWWData<GetKeepMarkReq, GetKeepMarkAck>
{
    public static void Ack(GetKeepMarkAck ack) => KeepMarkManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: false);

    protected override void Ack(GetKeepMarkReq req, GetKeepMarkAck ack) => Ack(ack);
}

public sealed class GetKeepMarkReq : ReqParam;

public sealed class GetKeepMarkAck : AckParam
{
    public List<KeepMark> _list = [];
}
