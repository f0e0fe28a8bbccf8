namespace Brimoth;

public sealed class WWWGetShopMonthly : WWWData<GetShopMonthlyReq, GetShopMonthlyAck>
{
    /// <summary>True once a day, for a player who has a package.</summary>
    public static bool IsReq()
    {
        var (shop, today) = (ShopManager.Instance, Util.GetCurrentTime().Date);
        if (shop._monthlyRequestDay == today || shop.GetShopMonthlyList().Count == 0)
        {
            return false;
        }

        shop._monthlyRequestDay = today;
        return true;
    }

    /// <summary>Today's reward of a package waits.</summary>
    public static bool IsReqAutoRefresh() => ShopManager.Instance.GetShopMonthlyList().Exists(static package => package.IsReward());

    /// <param name="sendsLastStorage">Ask for the mailbox when a reward went there.</param>
    public static void Ack(GetShopMonthlyAck ack, bool sendsLastStorage)
    {
        ShopManager.Instance.SetShopMonthlyList(ack._list, isClear: true);
        if (sendsLastStorage && ack._isReward)
        {
            WebConnector.Add<WWWGetLastStorage>().Req();
        }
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
