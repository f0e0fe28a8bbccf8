/*
 * Claims the guide mission's reward and moves on to the next mission. The finished one is needed
 * to present the rewards, so it is read before the next takes its place.
 */
namespace Brimoth;

public sealed class WWWGuideMissionReward : MissionClaim<GuideMissionRewardReq, GuideMissionRewardAck>
{
    /// <inheritdoc cref="WWWAchievementReward.IsClaiming"/>
    public static bool IsClaiming => WebConnector.IsReq<WWWGuideMissionReward>()
        || WebConnector.IsReq<WWWGuideMissionProgress>(static www => www.GetReq()._isRewardSync);

    protected override void Ack(GuideMissionRewardReq req, GuideMissionRewardAck ack)
    {
        Gain(ack.remainingItems, ack.remainingItemMonies);
        var claimed = GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission();
        GuideMissionManager.Instance.SetGuideMission(ack._guideMissionData);
        // Must follow SetGuideMission, so that the count is taken for the new mission.
        GuideMissionManager.Instance.Recount();
        // Without a design row the id is 0 and nothing counts as opened. Opens holds only for a
        // stage-clear goal whose stage opens something and whose next stage is missing or not
        // cleared yet.
        GuideRewards.Instance.Receive(
            ack._rewardList, DesignShopProductPopup.Data.OpenType.GuideMission, claimed?._id ?? 0, claimed is not null && Opens(claimed._criteriaData));
    }

    /// <summary>Whoever has gone on since then knows what the stage has opened.</summary>
    private static bool Opens(CriteriaData goal) =>
        goal._type == (int)DesignCriteria.Data.TYPE.StageClear_Target && goal._conditionList[0] is var stageId && StageOpenings.Of(stageId).Any()
            && !(StageManager.FindNextStage(stageId) is { } next && StageManager.Instance.IsClear(next));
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
