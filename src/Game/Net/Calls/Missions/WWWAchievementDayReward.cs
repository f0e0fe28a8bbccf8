/*
 * Books the goods of a daily achievement reward, closes the mission popup and announces what was
 * received.
 */
namespace Brimoth;

public sealed class WWWAchievementDayReward : WWWData<AchievementDayRewardReq, AchievementDayRewardAck>
{
    protected override void Ack(AchievementDayRewardReq req, AchievementDayRewardAck ack)
    {
        Gain(ack);
        // Set before the marks are updated, so that they can take the claimed state into account.
        MissionListManager.Instance._isCompleteReward = ack._isDayCompleteReward;
        MainScene.InvokeUpdateNew();
        PopupManager.Find<Popup7dMission>()?.Close();
        PopupMailGetAll.Announce(ack._rewardList);
    }
}

public sealed class AchievementDayRewardReq : ReqParam;

public sealed class AchievementDayRewardAck : GoodsAck
{
    public List<ItemReward> _rewardList = [];
    public bool _isDayCompleteReward;
}
