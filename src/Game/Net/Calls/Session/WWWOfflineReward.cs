namespace Brimoth;

public sealed class WWWOfflineReward : WWWData<OfflineRewardReq, OfflineRewardAck>
{
    public override bool MaySpend => false;

    public static void Show(int stageId, int minutes, List<ItemReward> rewards, string exp)
    {
        if (SceneDirector.GetCurScene() is MainScene && rewards.Count > 0)
        {
            PopupManager.Open<PopupOfflineReward>().InitPopup(stageId, minutes, ItemReward.Summed(rewards), exp);
        }
    }

    protected override void Ack(OfflineRewardReq req, OfflineRewardAck ack)
    {
        Gain(ack);
        Show(ack._stageId, ack._rewardTime, ack._rewardList, ack._exp);
    }
}

public sealed class OfflineRewardReq : ReqParam;

public sealed class OfflineRewardAck : GoodsAck
{
    public int _stageId;

    /// <summary>Minutes paid.</summary>
    public int _rewardTime;
    public string _exp = "0";
    public List<ItemReward> _rewardList = [];
}
