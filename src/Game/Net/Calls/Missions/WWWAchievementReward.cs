/*
 * Claims achievement rewards by step group. The answer's records are stored first; then goods,
 * announcement and ads follow, and last the missions, analytics and new marks are brought up to
 * date from those records.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWAchievementReward : MissionClaim<AchievementRewardReq, AchievementRewardAck>
{
    /// <summary>A claim is on its way, by itself or behind an upload.</summary>
    public static bool IsClaiming => WebConnector.IsReq<WWWAchievementReward>()
        || WebConnector.IsReq<WWWAchievementProgress>(static www => www.GetReq().rewardSyncList is not null);

    public override bool Req()
    {
        // Set when the request is sent, not when it is created, so that the flags are current.
        GetReq()._IsNoAds = NoAdsFlags();
        return base.Req();
    }

    protected override void Ack(AchievementRewardReq req, AchievementRewardAck ack)
    {
        var progress = MissionProgressManager.Instance;
        // A null list counts as no records: no step is reported, but goods, rewards and ads are
        // still handled.
        var records = ack._achievementList ?? [];
        records.ForEach(progress.SetAchievement);
        Gain(ack);
        PopupMailGetAll.Announce(ack._rewardList);
        Global.Instance._adsManager.UpdateAds(ack._adsList);

        // OfType drops records without a design row, as it skips nulls. ToList does the lookup
        // once for both uses below.
        var steps = records.Select(static record => record.GetDesignAchievement()).OfType<DesignAchievement.Data>().ToList();
        progress.UpdateMissionFixProgressList(steps.Select(static row => (TYPE)row._criteriaData._type), isQuickUpdate: true);
        steps.ForEach(static row => AnalyticsIntegration.Instance.AchievementReward(row._id));
        MissionListManager.Instance.UpdateNewMarks();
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

public sealed class AchievementRewardAck : GoodsAck
{
    public List<ItemReward> _rewardList = [];
    public List<AchievementData>? _achievementList;
    public List<AdsData>? _adsList;
}
