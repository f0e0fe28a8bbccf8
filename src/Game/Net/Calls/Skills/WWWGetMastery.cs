/*
 * Loads the masteries into MasteryManager without a contents function update; the instance Ack
 * just forwards to the static one, which other code can call.
 */
namespace Brimoth;

public sealed class WWWGetMastery : WWWData<GetMasteryReq, GetMasteryAck>
{
    public static void Ack(GetMasteryAck ack) => MasteryManager.Instance.SetList(ack._masterys, contentsFunctionDataUpdate: false);

    protected override void Ack(GetMasteryReq req, GetMasteryAck ack) => Ack(ack);
}

public sealed class GetMasteryReq : ReqParam;

public sealed class GetMasteryAck : AckParam
{
    public List<Mastery> _masterys = [];
}
