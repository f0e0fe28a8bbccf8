/*
 * Books the offline reward when the answer arrives and shows it in a popup once the player is on
 * the field. Show is static and calls itself again until the main scene is ready.
 */
namespace Brimoth;

public sealed class WWWOfflineReward : WWWData<OfflineRewardReq, OfflineRewardAck>
{
    public override bool MaySpend => false;

    public static void Show(int stageId, int minutes, List<ItemReward> rewards, string exp, bool isLongest = false)
    {
        if (SceneDirector.GetCurScene() is not MainScene || SceneDirector.Instance.IsChangeScene() || MainScene.IsGreetingOpen)
        {
            // It is read of on the field, one time after the other, and by nobody else.
            var player = Global.LoginID;
            // Each retry passes the same values with a delay of 1. If the login id has changed by
            // then, the waiting popup is dropped.
            SceneDirector.Instance.Invoke(
                () =>
                {
                    if (player == Global.LoginID)
                    {
                        Show(stageId, minutes, rewards, exp, isLongest);
                    }
                },
                1);
        }
        else if (rewards.Count > 0)
        {
            // The rewards pass through ItemReward.Summed first; an empty list opens no popup.
            PopupManager.Open<PopupOfflineReward>().InitPopup(stageId, minutes, ItemReward.Summed(rewards), exp, isLongest);
        }
    }

    protected override void Ack(OfflineRewardReq req, OfflineRewardAck ack)
    {
        // The goods are booked at once, so a postponed or dropped popup does not hold them back.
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
