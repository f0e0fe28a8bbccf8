/*
 * Loads the random options, clearing the manager before the list is set so that the answer
 * replaces the earlier options instead of joining them.
 */
namespace Brimoth;

public sealed class WWWGetRandomOption : WWWData<GetRandomOptionReq, GetRandomOptionAck>
{
    public static void Ack(GetRandomOptionAck ack)
    {
        RandomOptionManager.Instance.Clear();
        RandomOptionManager.Instance.SetList(ack._randomOptions, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetRandomOptionReq req, GetRandomOptionAck ack) => Ack(ack);
}

public sealed class GetRandomOptionReq : ReqParam;

public sealed class GetRandomOptionAck : AckParam
{
    public List<RandomOption> _randomOptions = [];
}
