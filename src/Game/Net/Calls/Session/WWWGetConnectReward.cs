namespace Brimoth;

public sealed class WWWGetConnectReward : WWWData<GetConnectRewardReq, GetConnectRewardAck>
{
    public override bool IsGuarded => false;
}

public sealed class GetConnectRewardReq : ReqParam;

public sealed class GetConnectRewardAck : AckParam
{
    /// <summary>It went to the mailbox.</summary>
    public bool _isReward;
}
