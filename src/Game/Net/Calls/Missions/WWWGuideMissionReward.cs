namespace Brimoth;

public sealed class WWWGuideMissionReward : WWWData<GuideMissionRewardReq, GuideMissionRewardAck>
{
    public override bool IsGuarded => false;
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
