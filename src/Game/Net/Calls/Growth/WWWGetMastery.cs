namespace Brimoth;

public sealed class WWWGetMastery : WWWData<GetMasteryReq, GetMasteryAck>
{
    /// <summary>Static, so that the login's batch can apply it too.</summary>
    public static void Ack(GetMasteryAck ack) => MasteryManager.Instance.SetList(ack._masterys, contentsFunctionDataUpdate: false);

    protected override void Ack(GetMasteryReq req, GetMasteryAck ack) => Ack(ack);
}

public sealed class GetMasteryReq : ReqParam;

public sealed class GetMasteryAck : AckParam
{
    public List<Mastery> _masterys = [];
}
