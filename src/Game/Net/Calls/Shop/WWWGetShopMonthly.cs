namespace Brimoth;

public sealed class WWWGetShopMonthly : WWWData<GetShopMonthlyReq, GetShopMonthlyAck>
{
    /// <summary>Also for the login's batches.</summary>
    /// <param name="sendsLastStorage">Ask for the mailbox when a reward went there.</param>
    public static void Ack(GetShopMonthlyAck ack, bool sendsLastStorage)
    {
    }

    protected override void Ack(GetShopMonthlyReq req, GetShopMonthlyAck ack) => Ack(ack, sendsLastStorage: true);
}

public sealed class GetShopMonthlyReq : ReqParam;

public sealed class GetShopMonthlyAck : AckParam
{
    /// <summary>Today's reward went to the mailbox.</summary>
    public bool _isReward;
    public List<ShopMonthly> _list = [];
    public List<ShopMonthlyInfo> _infoList = [];
}
