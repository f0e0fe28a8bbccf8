namespace Brimoth;

public sealed class WWWBuyItem : WWWData<BuyItemReq, BuyItemAck>
{
    public override bool Req()
    {
        var req = GetReq();
        req._IsNoAds = NoAdsFlags();
        req._IsInstant = InstantShop.IsInstatntShop();
        return base.Req();
    }

    protected override bool GetAckState(AckParam ack) =>
        ack._result is STATE.STATE_TIME_INTERVAL_ABNORMAL or STATE.STATE_NOT_SYNC
            ? HandledWithBox(ack, 46073)
            : base.GetAckState(ack);
}

public sealed class BuyItemReq : ReqParam
{
    public DesignShop.Data.BuyType _buyType;
    public int _shopId;
    public int _buyCount;

    /// <summary>Bought on a screen of timed offers.</summary>
    public bool _IsInstant;
    public int _categoryGroup;

    /// <summary>See <see cref="WWWData.NoAdsFlags"/>.</summary>
    public List<int> _IsNoAds = [];
    public int _designShopDailyEventId;
    public List<int> _designPurchaseAdditionalEvents = [];
}

public sealed class BuyItemAck : AckParam
{
    public int _shopId;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ShopRecord> _recordList = [];
    public List<ShopMonthly> _monthlyList = [];

    /// <summary>Mails with the goods, to be received at once.</summary>
    public List<Storage> _recvStorageList = [];
    public SpecialMissionGroupData _specialMissionGroup = new();
    public List<AdsData> _adsList = [];
    public List<EventShopDaily>? _eventShopDailyList;
    public List<ShopMonthlyInfo> _monthlyInfoList = [];
}
