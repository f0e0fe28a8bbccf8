/*
 * Asks the server for a connect reward.
 */
namespace Brimoth;

public sealed class WWWGetConnectReward : WWWData<GetConnectRewardReq, GetConnectRewardAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(GetConnectRewardReq req, GetConnectRewardAck ack)
    {
        // The answer carries no goods, only the flag, so the last storage is requested when there
        // is something new in the mailbox.
        if (ack._isReward)
        {
            WebConnector.Add<WWWGetLastStorage>().Req();
        }
    }
}

public sealed class GetConnectRewardReq : ReqParam;

public sealed class GetConnectRewardAck : AckParam
{
    /// <summary>It went to the mailbox.</summary>
    public bool _isReward;
}
