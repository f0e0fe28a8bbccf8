/*
 * Claims boss deal rewards and announces the ones that the updated deal data shows as taken.
 */
namespace Brimoth;

public sealed class WWWRecvBossDealReward : WWWData<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(RecvBossDealRewardReq req, RecvBossDealRewardAck ack)
    {
        var deals = Global.Instance._dealRankingData;
        // Must come before GetGoals below, which reads the goal states from this same store.
        deals.Add(ack._data);
        Gain(ack);
        PopupManager.Find<PopupWorldEventBoss_DealReward>()?.UpdateView();
        WebConnector.Add<WWWGetLastStorage>().Send();

        // A new day may have reset a reward that the screen still showed as reached.
        var paid = deals.GetGoals(req._worldId).Where(goal => goal.State == RewardState.Taken && req._eventDealRewardId.Contains(goal.Row.id));
        // Where and Select run only when the list is built below. If ids 3 and 5 were requested
        // but just 3 is Taken, one reward is announced.
        var rewards = paid.Select(static goal => new ItemReward(goal.Row.rewardItemType, goal.Row.rewardItemValue));
        PopupMailGetAll.Announce([.. rewards], isInMailbox: true);
    }
}

public sealed class RecvBossDealRewardReq : ReqParam
{
    public int _worldId;
    public List<int> _eventDealRewardId = [];
}

public sealed class RecvBossDealRewardAck : GoodsAck
{
    public BossDealRankingData? _data;
}
