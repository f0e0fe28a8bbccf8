namespace Brimoth;

public sealed class WWWOfflineReward : WWWData<OfflineRewardReq, OfflineRewardAck>
{
    public override bool MaySpend => false;

    public static void Show(int stageId, int minutes, List<ItemReward> rewards, string exp, bool isLongest = false)
    {
        if (SceneDirector.GetCurScene() is WorldScene || SceneDirector.Instance.IsChangeScene() || MainScene.IsGreetingOpen)
        {
            // The map of the trials opens no screens: it is read of on the field, one time after the other.
            SceneDirector.Instance.Invoke(() => Show(stageId, minutes, rewards, exp, isLongest), 1);
        }
        else if (SceneDirector.GetCurScene() is MainScene && rewards.Count > 0)
        {
            PopupManager.Open<PopupOfflineReward>().InitPopup(stageId, minutes, ItemReward.Summed(rewards), exp, isLongest);
        }
    }

    protected override void Ack(OfflineRewardReq req, OfflineRewardAck ack)
    {
        Gain(ack);
        Show(ack._stageId, ack._rewardTime, ack._rewardList, ack._exp, ack._isLongest);
    }
}

public sealed class OfflineRewardReq : ReqParam;

public sealed class OfflineRewardAck : GoodsAck
{
    public int _stageId;

    /// <summary>Minutes paid.</summary>
    public int _rewardTime;

    /// <summary>More are never paid, however long the player was away.</summary>
    public bool _isLongest;
    public string _exp = "0";
    public List<ItemReward> _rewardList = [];
}
