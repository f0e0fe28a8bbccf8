namespace Brimoth;

public sealed class WWWGuideMissionReward : MissionClaim<GuideMissionRewardReq, GuideMissionRewardAck>
{
    /// <inheritdoc cref="WWWAchievementReward.IsClaiming"/>
    public static bool IsClaiming => WebConnector.IsReq<WWWGuideMissionReward>()
        || WebConnector.IsReq<WWWGuideMissionProgress>(static www => www.GetReq()._isRewardSync);

    protected override void Ack(GuideMissionRewardReq req, GuideMissionRewardAck ack)
    {
        Gain(ack.remainingItems, ack.remainingItemMonies);
        var claimedId = GuideMissionManager.Instance.GetGuideMission()._missionId;
        GuideMissionManager.Instance.SetGuideMission(ack._guideMissionData);
        if (ack._guideMissionData.GetDesignGuideMission() is { } next)
        {
            MissionProgressManager.Instance.UpdateMissionFixProgress((DesignCriteria.Data.TYPE)next._criteriaData._type, isForce: true);
        }

        if (ack._rewardList.Count > 0)
        {
            var reward = PopupManager.Open<PopupMailGet>();
            reward.InitPopup(ack._rewardList);
            reward.SetShopProductPopup(DesignShopProductPopup.Data.OpenType.GuideMission, claimedId);
        }
    }
}

public sealed class GuideMissionRewardReq : ReqParam;

public sealed class GuideMissionRewardAck : AckParam
{
    /// <summary>The next one.</summary>
    public GuideMissionProgressData _guideMissionData = new();
    public List<ItemReward> _rewardList = [];
    public List<Item>? remainingItems;
    public List<ItemMoney>? remainingItemMonies;
}
