/*
 * Uploads special mission progress, takes over the groups from the answer and then sends the claim
 * that waited for it.
 */
namespace Brimoth;

public sealed class WWWSpecialMissionProgress : WWWData<SpecialMissionProgressReq, SpecialMissionProgressAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(SpecialMissionProgressReq req, SpecialMissionProgressAck ack)
    {
        Global.Instance._specialMissionManager.AddSpecialMissionGroup(ack._specialMissionGroupList);
        MainScene.InvokeUpdateNew();
        // The login check sends no claim even if one is set, and neither does an upload without
        // one. The button is null because no press started this claim.
        if (req is { isCheckDailyMission: false, rewardReq: { } claim })
        {
            WWWSpecialMissionReward.Claim(claim, button: null);
        }
    }
}

public sealed class SpecialMissionProgressReq : ReqParam
{
    public List<SpecialMissionData> _specialMissionIdList = [];
    public SpecialMissionRewardRequest? rewardReq;

    /// <summary>The daily login check; it carries no progress.</summary>
    public bool isCheckDailyMission;
}

public sealed class SpecialMissionProgressAck : AckParam
{
    public List<SpecialMissionGroupData>? _specialMissionGroupList;
}
