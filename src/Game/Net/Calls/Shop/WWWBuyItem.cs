/*
 * Buys a shop product and applies everything the answer brings: goods, purchase records, ads,
 * mails and mission progress. Req completes the request with client flags, GetAckState sorts out
 * answers about an outdated shop, and Ack handles the purchase itself. OnEnd then reports back to
 * BuyComponent.
 */
namespace Brimoth;

public sealed class WWWBuyItem : WWWData<BuyItemReq, BuyItemAck>
{
    private const int OutdatedText = 46073;

    public override bool Req()
    {
        // These two fields are set here on each send, so callers need not fill them, and values
        // they set are overwritten.
        var req = GetReq();
        req._IsNoAds = NoAdsFlags();
        req._IsInstant = InstantShop.IsInstatntShop();
        return base.Req();
    }

    /// <summary>Also when the guard has refused the call, which no answer follows.</summary>
    protected override void OnEnd() => BuyComponent.WWWBuyCallBack();

    protected override bool GetAckState(AckParam ack)
    {
        // Only these two states close the outdated shop screens and show a text box; the others
        // keep the base handling.
        if (ack._result is not (STATE.STATE_TIME_INTERVAL_ABNORMAL or STATE.STATE_NOT_SYNC))
        {
            return base.GetAckState(ack);
        }

        ShopScreens.CloseOutdated();
        return HandledWithBox(ack, OutdatedText);
    }

    protected override void Ack(BuyItemReq req, BuyItemAck ack)
    {
        Gain(ack);
        // The goods are booked by now. A product missing from the table turns the result into an
        // error and skips records, delivery and missions.
        if (TableManager.Require<DesignShop>().GetData(ack._shopId) is not { } product)
        {
            ack._result = STATE.STATE_ERROR;
            return;
        }

        StorePurchase(ack._recordList, ack._monthlyList, ack._eventShopDailyList, ack._specialMissionGroup);
        Global.Instance._adsManager.UpdateAds(ack._adsList);
        Deliver(product, req._buyCount, ack._recvStorageList);
        // Runs after records, ads and delivery, so the screens redraw from the new state.
        ShopScreens.UpdateUI(Init: product.IsStepUp());
        // A group of 0 or less counts for no mission. Progress is 1 per purchase, even with a
        // _buyCount of 5.
        if (req._categoryGroup > 0)
        {
            MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.Buy_ShopCategory, 1, req._categoryGroup);
        }
    }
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

public sealed class BuyItemAck : GoodsAck
{
    public int _shopId;
    public List<ShopRecord> _recordList = [];
    public List<ShopMonthly> _monthlyList = [];

    /// <summary>Mails with the goods, to be received at once.</summary>
    public List<Storage> _recvStorageList = [];
    public SpecialMissionGroupData _specialMissionGroup = new();
    public List<AdsData> _adsList = [];
    public List<EventShopDaily>? _eventShopDailyList;
    public List<ShopMonthlyInfo> _monthlyInfoList = [];
}
