/*
 * Asks for stage statistics by world and stage IDs. The instance Ack forwards to the static one,
 * whose body is empty, so nothing is stored here.
 */
namespace Brimoth;

public sealed class WWWStatGetStage : WWWData<StatGetStageReq, StatGetStageAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(StatGetStageAck ack)
    {
    }

    protected override void Ack(StatGetStageReq req, StatGetStageAck ack) => Ack(ack);
}

public sealed class StatGetStageReq : ReqParam
{
    public List<int> _worldIds = [];
    public List<int> _stageIds = [];
}

public sealed class StatGetStageAck : AckParam
{
    public List<StatGetStage> _list = [];
    public long _totalUser;
}
