using BonusEvent = Brimoth.DesignPurchaseAdditionalEvent.Data;

namespace Brimoth;

/// <summary>What the player has bought, and what follows from that for each product.</summary>
public sealed class ShopManager : Manager<ShopManager>, IShopState
{
    /// <summary>The day on which the menus last asked for the rewards of monthly packages.</summary>
    public DateTime _monthlyRequestDay;

    private readonly Dictionary<int, ShopMonthly> _monthlyList = [];
    private readonly Dictionary<int, ShopRecord> _recordList = [];
    private DateTime _noAutoAdsEndTime;

    /// <summary>Chosen when a shop screen opens, so that what it shows stays the same while it is open.</summary>
    private BonusEvent? _activePurchaseAdditionalEvent;

    private static DesignShop Products => TableManager.Require<DesignShop>();

    public void Init()
    {
        _monthlyList.Clear();
        _recordList.Clear();
        _noAutoAdsEndTime = _monthlyRequestDay = DateTime.MinValue;
        _activePurchaseAdditionalEvent = null;
    }

    // ---- Records

    public void SetShopRecordList(List<ShopRecord> records)
    {
        foreach (var record in records.Where(static record => record._shopId > 0))
        {
            _recordList[record._shopId] = record;
        }
    }

    public void SetShopMonthlyList(List<ShopMonthly> packages, bool isClear)
    {
        if (isClear)
        {
            _monthlyList.Clear();
        }

        foreach (var package in packages.Where(static package => package._shopId > 0))
        {
            _monthlyList[package._shopId] = package;
            if (Products.GetData(package._shopId) is { _noAutoAds: true }
                && package._endTime.Date.AddDays(1) is var end && end > _noAutoAdsEndTime)
            {
                _noAutoAdsEndTime = end;
            }
        }
    }

    public ShopRecord? GetShopRecord(int shopId) => _recordList.GetValueOrDefault(shopId);

    public List<ShopRecord> GetShopRecordList() => [.. _recordList.Values];

    public List<ShopMonthly> GetShopMonthlyList() => [.. _monthlyList.Values];

    /// <summary>The player's monthly package of that product, unless it has ended.</summary>
    public ShopMonthly? GetRunningMonthly(DesignShop.Data product) =>
        _monthlyList.GetValueOrDefault(product._id) is { } package && !package.IsEnd() ? package : null;

    public int GetBuyCount(int shopId) => GetShopRecord(shopId)?.GetCount() ?? 0;

    public bool IsNoAutoAds() => Util.GetCurrentTime() < _noAutoAdsEndTime || Global.Instance._gameData.IsNoAutoAds;

    // ---- Products

    public static bool OwnsLegendOf(DesignShop.Data product) =>
        product._legendIdCheck > 0 && LegendManager.Instance.GetLegend(product._legendIdCheck) is not null;

    /// <summary>Nothing takes any more what the product gives.</summary>
    public static bool IsOfNoUse(DesignShop.Data product) => product._functionType == DesignShop.Data.FunctionType.None
        && product._itemType.Count > 0 && !product._itemType.Exists(GrowthNeeds.IsOfUse);

    /// <summary>How long it is until an advertisement may pay for the product again; zero when it may now.</summary>
    public static TimeSpan GetAdsCoolTime(DesignShop.Data product)
    {
        var watched = Global.Instance._adsManager.GetAdsData((int)AdsData.eType.shopItem, product._id);
        var left = watched is null ? TimeSpan.Zero : watched._updateTime + ShopRules.AdPause - Util.GetCurrentTime();
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    /// <summary>The product can be had for an advertisement now.</summary>
    public bool IsAdWaiting(DesignShop.Data product) => product.GetBuyType() == DesignShop.Data.BuyType.Ads && product.IsActive(this)
        && IsOfferable(product) && GetAdsCoolTime(product) == TimeSpan.Zero && BuyComponent.Check(product, 1, withMessages: false);

    public bool IsSoldOut(DesignShop.Data shop) => OwnsLegendOf(shop) || IsOfNoUse(shop)
        || (shop.IsLimit() && GetBuyCount(shop._id) >= shop._limitedCount);

    public bool IsBuySkillBonusLevel(DesignShop.Data shop) => shop._needSkillBonusLevel < 1
        || TableManager.Require<DesignSkillBonusLevel>().GetLevel(SkillManager.Instance.GetSkillBonusPoint())?.level
            >= shop._needSkillBonusLevel;

    /// <summary>The product of its chain that is on sale now. One outside any chain is its own current step.</summary>
    public DesignShop.Data GetCurrentStepData(DesignShop.Data product) =>
        ShopStepUp.GetStepData(product._id, ShopStepUp.Current, _recordList.Values) ?? product;

    public static ShopStepUp GetShopStepUp() => new();

    public bool IsHiddenStep(DesignShop.Data product) => product._stepHidden && GetCurrentStepData(product) != product;

    /// <summary>The offer popup may show it.</summary>
    public bool IsOfferable(DesignShop.Data product) => !IsHiddenStep(product) && !IsSoldOut(product) && GetRunningMonthly(product) is null;

    /// <summary>The product is flagged for a red dot and can be bought now. Id 0 asks for any product.</summary>
    /// <param name="isDailyShop">Only the 7-day shop counts its own products.</param>
    public bool IsAvailableBuyNewMark(int shopId, bool isDailyShop)
    {
        var week = isDailyShop ? null : Global.Instance._shopDailyReward._designShopDailyEvent;
        return Products.GetAvailableBuyNewMarkList().Values.Any(product => (shopId == 0 || product._id == shopId)
            && week?.IsDailyShop(product._id) != true
            && GetAdsCoolTime(product) <= TimeSpan.Zero
            && BuyComponent.Check(product, 1, withMessages: false));
    }

    int IShopState.TeamLevel => Global.Instance.GetUserLevel();

    bool IShopState.IsActiveWorld(int worldId) => StageManager.Instance.IsActive(worldId);

    bool IShopState.IsGachaActive() => GachaManager.Instance.GetActiveGachaCount(isArtifact: false, isSoulStone: false) > 0;

    string IShopState.GetSkillDescription(int skillId) => SkillManager.Instance.GetOwnedOrFresh(skillId).GetSkillDescription();

    // ---- Events that double what is bought

    public void InitActivePurchaseAdditionalEvent() =>
        _activePurchaseAdditionalEvent = TableManager.Require<DesignPurchaseAdditionalEvent>().GetActiveList().FirstOrDefault();

    /// <summary>The chosen event when it applies to the product, even after its end.</summary>
    public BonusEvent? GetAdditionalEvent(DesignShop.Data shop) =>
        TableManager.Require<DesignPurchaseAdditionalEvent>().IsActiveShop(_activePurchaseAdditionalEvent, shop)
            ? _activePurchaseAdditionalEvent
            : null;

    public BonusEvent? GetShopCategoryActivePurchaseAdditionalEvent(IEnumerable<int> shopIds) =>
        shopIds.Any(id => GetAdditionalEvent(Products.Require(id)) is not null) ? _activePurchaseAdditionalEvent : null;

    public bool IsActivePurchaseAdditionalEvent(DesignShopCategory.Data category) =>
        GetShopCategoryActivePurchaseAdditionalEvent(category.GetShopIds(this)) is not null;

    public long ActivePurchaseAdditionalEventGetValue(int itemId, long count, DesignShop.Data product) =>
        DesignPurchaseAdditionalEvent.GetValue(itemId, count, _activePurchaseAdditionalEvent, product);

    /// <summary>True when the product is shown with a bonus that has ended.</summary>
    public bool CheckBuyActivePurchaseAdditionalEvent(DesignShop.Data product) => GetAdditionalEvent(product)?.IsActive() == false;
}
