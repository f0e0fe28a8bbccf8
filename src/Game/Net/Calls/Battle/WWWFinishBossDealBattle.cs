/*
 * Settles a boss deal battle, fought or swept. Ack returns from the fight if damage was done and
 * hands the rest to EndSeries, which is told of a win in both cases.
 */
namespace Brimoth;

public sealed class WWWFinishBossDealBattle : WWWData<FinishBossDealBattleReq, FinishBossDealBattleAck>
{
    protected override void Ack(FinishBossDealBattleReq req, FinishBossDealBattleAck ack)
    {
        // The request carries no stage number; the stage is looked up as number 1 of its world.
        var stage = FindStage(req._worldId, 1);
        if (req._damage > 0)
        {
            ReturnTo(stage);
        }

        EndSeries(req._worldId, isWin: true, stage, ack._stage, req._sweepCount, contentsFunctionDataUpdate: false);
    }
}

public sealed class FinishBossDealBattleReq : ReqParam
{
    public int _worldId;

    /// <summary>0 for a sweep.</summary>
    public double _damage;
    public int _sweepCount;
}

public sealed class FinishBossDealBattleAck : GoodsAck
{
    public BossDealRankingData? _data;
    public List<ItemReward> FirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedRandomItemReward = [];
    public Stage? _stage;
}
