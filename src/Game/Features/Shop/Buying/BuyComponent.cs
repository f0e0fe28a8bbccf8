using System.Runtime.CompilerServices;
using AdState = Brimoth.AdsIntegration.eState;
using BuyType = Brimoth.DesignShop.Data.BuyType;

namespace Brimoth;

/// <summary>Buys one product: from the press, over its details and an advertisement, to the call. One purchase runs at a time.</summary>
public sealed partial class BuyComponent : Component
{
    private const int OpensDetail = 0;
    private const int BuysAtOnce = 1;

    private static bool _isLock;

    private DesignShop.Data _data = null!;

    private string AdPlacement => $"shop{_data._id}";

    /// <summary>A new one on that node, in place of the one that it had.</summary>
    public static BuyComponent For(Node node, DesignShop.Data product)
    {
        node.Get<BuyComponent>()?.Destroy();
        var buyer = node.Add<BuyComponent>();
        buyer._data = product;
        if (product.GetBuyType() == BuyType.Ads)
        {
            AnalyticsIntegration.Instance.LogAdsReward(buyer.AdPlacement);
        }

        return buyer;
    }

    public static void UnLock()
    {
        _isLock = false;
        WWWData.removeShopIndicator();
    }

    /// <summary>The call has ended, whatever its result.</summary>
    public static void WWWBuyCallBack()
    {
        Trace(1);
        UnLock();
    }

    /// <summary>The press on a product.</summary>
    public void Select()
    {
        if (_isLock || ShopManager.GetAdsCoolTime(_data) > TimeSpan.Zero)
        {
            return;
        }

        if (_data._functionType == DesignShop.Data.FunctionType.Montyly)
        {
            PopupManager.Open<PopupShopDetailBig>().InitPopup(_data, Buy);
        }
        else if (_data._noDetail == BuysAtOnce)
        {
            Buy(1, null);
        }
        else if (_data._noDetail == OpensDetail)
        {
            var detail = _data._itemType.Count > 1 ? PopupManager.Open<PopupShopDetail_Package>() : PopupManager.Open<PopupShopDetail>();
            detail.InitPopup(_data, Buy);
        }
    }

    /// <summary>False while another purchase runs, and when a check has refused and told the player why.</summary>
    public bool Buy(int count, UIButton? button)
    {
        Trace(1);
        if (_isLock)
        {
            return false;
        }

        Trace(2);
        if (!Check(_data, count, withMessages: true))
        {
            return false;
        }

        Trace(3);
        Lock();
        if (_data.GetBuyType() == BuyType.Ads)
        {
            Trace(4);
            RewardedAd.Watch(AdPlacement, () => AdsCallBack(AdState.Success), failed: AdsCallBack);
        }
        else
        {
            Trace(5);
            Send(count, ShopScreens.GetCategoryGroup(), button);
            Trace(6);
        }

        Trace(7);
        return true;
    }

    /// <summary>The log shows how far a purchase got.</summary>
    private static void Trace(int step, AdState? state = null, [CallerMemberName] string method = "") =>
        Log.Normal($"{nameof(BuyComponent)}.{method} - {step}{(state is null ? "" : $" - {state}")}");

    private static void Lock()
    {
        _isLock = true;
        WWWData.createShopIndicator();
    }

    private void AdsCallBack(AdState state)
    {
        Trace(1, state);
        if (state == AdState.Success)
        {
            Trace(2, state);
            Send(1, categoryGroup: 0, button: null);
        }
        else
        {
            Trace(3, state);
            UnLock();
        }
    }

    private void Send(int count, int categoryGroup, UIButton? button)
    {
        // A purchase from before the last change of scene is still under way; its end releases the lock.
        if (WebConnector.IsReq<WWWBuyItem>())
        {
            return;
        }

        var week = _data._isDailyEvent ? Global.Instance._shopDailyReward._designShopDailyEvent : null;
        WebConnector.Add<WWWBuyItem>().Send(
            req =>
            {
                (req._buyType, req._shopId, req._buyCount) = (_data.GetBuyType(), _data._id, count);
                req._categoryGroup = categoryGroup;
                req._designShopDailyEventId = week?.id ?? 0;
                req._designPurchaseAdditionalEvents = ShopManager.Instance.GetAdditionalEvent(_data) is { } bonus ? [bonus.id] : [];
            },
            button);
    }
}
