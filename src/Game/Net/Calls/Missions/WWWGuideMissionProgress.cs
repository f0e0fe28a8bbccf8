/*
 * Uploads the guide mission's count and, if the request asks for it, claims the reward afterwards.
 */
namespace Brimoth;

public sealed class WWWGuideMissionProgress : WWWData<GuideMissionProgressReq, GuideMissionProgressAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(GuideMissionProgressReq req, GuideMissionProgressAck ack)
    {
        // The claim goes out only now that the count has been answered, and not while another one
        // is under way.
        if (req._isRewardSync && !WebConnector.IsReq<WWWGuideMissionReward>())
        {
            WebConnector.Add<WWWGuideMissionReward>().Req();
        }

        GuideMissionManager.UpdateGuideBar();
        MissionProgressManager.Instance.ForceIfUrgent();
    }
}

public sealed class GuideMissionProgressReq : ReqParam
{
    public long _curValue;

    /// <summary>Claimed right after this upload.</summary>
    public bool _isRewardSync;
}

public sealed class GuideMissionProgressAck : AckParam
{
    public GuideMissionProgressData _guideMissionData = new();
}
