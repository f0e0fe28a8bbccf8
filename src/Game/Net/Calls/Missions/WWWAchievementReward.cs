namespace Brimoth;

public sealed class WWWAchievementReward : WWWData<AchievementRewardReq, AchievementRewardAck>
{
    public override bool IsGuarded => false;

    public override bool Req()
    {
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void OnEnd() => removeAdsIndicator();

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_NOT_SYNC)
        {
            return base.GetAckState(ack);
        }

        WebConnector.Add<WWWGetMission>().Req();
        return HandledWithBox(ack, 46017);
    }
}

public sealed class AchievementRewardReq : ReqParam
{
    public List<int> _stepGroupList = [];

    /// <summary>The extra reward for a watched advertisement.</summary>
    public bool _isAds;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
}

public sealed class AchievementRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewardList = [];
    public List<AchievementData>? _achievementList;
    public List<AdsData>? _adsList;
}
