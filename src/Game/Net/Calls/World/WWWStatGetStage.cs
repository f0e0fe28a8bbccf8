/*
 * Asks for the statistics of the given worlds and stages and stores them in StageManager together
 * with the total user count.
 */
namespace Brimoth;

public sealed class WWWStatGetStage : WWWData<StatGetStageReq, StatGetStageAck>
{
    public static void Ack(StatGetStageAck ack)
    {
        var stages = StageManager.Instance;
        stages._stageStatUpdateTime = Util.GetCurrentTime();
        stages._totalUser = ack._totalUser;
        // Each entry gets the very time stored in the manager, because a second look at the clock
        // could differ from it.
        ack._list.ForEach(stat => stat._updateTime = stages._stageStatUpdateTime);
        stages.SetStageStat(ack._list);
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
