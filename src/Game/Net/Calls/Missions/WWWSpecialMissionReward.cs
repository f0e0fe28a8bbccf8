/*
 * Claims special mission rewards from a normal and a premium list. The goods come by mail, so the
 * answer is stored and announced, and the last mail index is fetched again. The special mission
 * manager sends its own request at the very end.
 */
namespace Brimoth;

public sealed class WWWSpecialMissionReward : MissionClaim<SpecialMissionRewardReq, SpecialMissionRewardAck>
{
    /// <inheritdoc cref="WWWAchievementReward.IsClaiming"/>
    public static bool IsClaiming => WebConnector.IsReq<WWWSpecialMissionReward>()
        || WebConnector.IsReq<WWWSpecialMissionProgress>(static www => www.GetReq().rewardReq is not null);

    /// <summary>
    /// Fills a new request from the claim; the button is null when the claim follows an upload
    /// instead of a press.
    /// </summary>
    public static void Claim(SpecialMissionRewardRequest claim, UIButton? button) => WebConnector.Add<WWWSpecialMissionReward>().Send(
        req =>
        {
            req._specialMissionId = claim._specialMissionId;
            req._criteriaValueNormalList = claim._criteriaValueNormalList;
            req._criteriaValuePremiumList = claim._criteriaValuePremiumList;
        },
        button);

    /// <summary>Special missions are loaded by the login alone.</summary>
    protected override void Reload() { }

    protected override void Ack(SpecialMissionRewardReq req, SpecialMissionRewardAck ack)
    {
        var missions = Global.Instance._specialMissionManager;
        // Comes before the popup refresh and the manager's request, so that both work with the
        // rewards already marked as claimed.
        missions.AddSpecialMissionReward(ack._specialMissionList);
        UpdateInventory();
        PopupMailGetAll.Announce(ack._rewardList, isInMailbox: true);
        WebConnector.Add<WWWGetLastStorage>().Req();
        PopupEvent.Refresh();
        missions.Req();
    }
}

public sealed class SpecialMissionRewardReq : ReqParam
{
    public int _specialMissionId;
    public List<int> _criteriaValueNormalList = [];
    public List<int> _criteriaValuePremiumList = [];
}

public sealed class SpecialMissionRewardAck : AckParam
{
    public SpecialMissionGroupData? _specialMissionGroup;
    public List<SpecialMissionRewardData> _specialMissionList = [];
    public List<ItemReward> _rewardList = [];
}
