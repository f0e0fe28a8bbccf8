namespace Brimoth;

public sealed class WWWGuideMissionReward : WWWData<GuideMissionRewardReq, GuideMissionRewardAck>
{
    public override bool IsGuarded => false;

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

public sealed class GuideMissionRewardReq : ReqParam;

public sealed class GuideMissionRewardAck : AckParam
{
    /// <summary>The next one.</summary>
    public GuideMissionProgressData _guideMissionData = new();
    public List<ItemReward> _rewardList = [];
    public List<Item>? remainingItems;
    public List<ItemMoney>? remainingItemMonies;
}
