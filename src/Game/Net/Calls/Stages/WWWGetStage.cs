/*
 * Asks for the cleared stages and their rewards. Both Ack methods end in the static one, whose
 * body is empty, so no state changes here.
 */
namespace Brimoth;

public sealed class WWWGetStage : WWWData<GetStageReq, GetStageAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetStageAck ack)
    {
    }

    protected override void Ack(GetStageReq req, GetStageAck ack) => Ack(ack);
}

public sealed class GetStageReq : ReqParam;

public sealed class GetStageAck : AckParam
{
    /// <summary>Every stage cleared.</summary>
    public List<Stage> _list = [];
    public List<StageReward> _listReward = [];
}
