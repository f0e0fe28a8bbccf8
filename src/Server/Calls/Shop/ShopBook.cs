/*
 * Decides whether a product can be sold to this account, and books the sale. A purchase calls
 * Check first, then takes the payment, then calls Deliver, which raises the purchase record, hands
 * out the goods and applies the product's special function. Deliver does not repeat the checks;
 * only a monthly package that still runs is refused there. As IShopState the class also answers
 * what the shop's own rules ask about the account.
 */
namespace Brimoth.GameServer;

/// <summary>The shop as the account sees it.</summary>
public sealed class ShopBook(Call call) : IShopState
{
    /// <summary>
    /// Deliver raises the counts in this same list, so GetBuyCount and IsSoldOut see a purchase at
    /// once.
    /// </summary>
    private readonly List<ShopRecord> _records = call.Account.Get<GetShopRecordAck>()._list;

    public int TeamLevel => call.User._level;

    /// <summary>
    /// The first day is one of the package's days, hence the minus one: 30 days from the 1st would
    /// end on the 30th. Each day has its own flag, false until paid.
    /// </summary>
    public static ShopMonthly NewPackage(int shopId, DateTime firstDay) => new()
    {
        _shopId = shopId,
        _startTime = firstDay,
        _endTime = firstDay.AddDays(ShopMonthly.MAX_MONTHLY_DATA - 1),
        _rewardByDay = [.. new bool[ShopMonthly.MAX_MONTHLY_DATA]],
    };

    public bool IsActiveWorld(int worldId) => call.Stages.IsActive(worldId, 1, call.Now);

    /// <summary>
    /// Owning the linked legend closes a product whatever its limit. Otherwise only limited
    /// products sell out: with a limit of 3, after the third purchase.
    /// </summary>
    public bool IsSoldOut(DesignShop.Data shop) =>
        (shop._legendIdCheck > 0 && call.Account.Get<GetLegendAck>()._legendList
            .Exists(legend => legend._legendId == shop._legendIdCheck))
        || (shop.IsLimit() && GetBuyCount(shop._id) >= shop._limitedCount);

    public bool IsBuySkillBonusLevel(DesignShop.Data shop) =>
        shop._needSkillBonusLevel <= 0 || Skills.BonusLevel(call) >= shop._needSkillBonusLevel;

    /// <summary>
    /// The count is asked for the present time instead of read from the field; a product never
    /// bought counts as 0.
    /// </summary>
    public int GetBuyCount(int shopId) => _records.Find(record => record._shopId == shopId)?.GetCount(call.Now) ?? 0;

    public bool IsGachaActive() => true;

    /// <summary>
    /// Only the first active event is considered. The result is null when there is none or when it
    /// does not cover the product, and then no bonus applies.
    /// </summary>
    public DesignPurchaseAdditionalEvent.Data? GetAdditionalEvent(DesignShop.Data shop) =>
        Call.Table<DesignPurchaseAdditionalEvent>() is var events && events.GetActiveList() is [var first, ..]
            && events.IsActiveShop(first, shop)
            ? first
            : null;

    public string GetSkillDescription(int skillId) => "";

    /// <summary>Refuses whatever the screens would not have sold.</summary>
    public void Check(DesignShop.Data row, int count)
    {
        // A product without step data falls back on itself and passes; one in a step chain is sold
        // only while it is the current step.
        if (row._endOfSale || !IsOnSale(row) || (ShopStepUp.GetStepData(row._id, ShopStepUp.Current, _records) ?? row) != row)
        {
            throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        }

        // The skill bonus level is only a warning, which the player may have dismissed.
        if (!row.IsSoldAt(call.User._level) || (row._needClearStage > 0 && !call.Stages.IsClearStage(row._needClearStage)))
        {
            throw new Refusal(Texts.Closed);
        }

        // One advertisement pays for one product.
        var isForOneAd = row.GetBuyType() == DesignShop.Data.BuyType.Ads;
        // The lower bound matters as much as the upper: a count below 1 would otherwise reach the
        // price and the purchase record.
        if (count < 1 || count > ShopRules.GetMaxCount(row, this) || (isForOneAd && count > 1) || IsSoldOut(row))
        {
            throw new Refusal(Texts.BuyingLimit);
        }
    }

    /// <summary>Starts the timed offers of a milestone.</summary>
    /// <param name="isUnseen">The game sleeps, and starts their time when the player wakes it.</param>
    public void Offer(List<InstantShop> offers, bool isUnseen)
    {
        // Offers that have run out go first, so the list does not grow with every milestone.
        var running = call.Account.Get<InstantOffers>()._list;
        running.RemoveAll(offer => offer._endTime < call.Now);
        // Copies are stored, so the longer time for an unseen offer does not alter the caller's
        // objects.
        running.AddRange(offers.Select(offer => new InstantShop
        {
            _designShopId = offer._designShopId,
            _startTime = offer._startTime,
            _remainMinute = offer._remainMinute + (isUnseen ? InstantShop.LongestWaitMinutes : 0),
        }));
    }

    /// <summary>Books the purchase, and writes its goods as mails.</summary>
    public Delivery Deliver(DesignShop.Data row, int count)
    {
        var delivery = new Delivery();
        var record = _records.FindOrAdd(other => other._shopId == row._id, () => new() { _shopId = row._id });
        // The new count builds on what GetCount gives for now, while the sum only grows: if
        // GetCount gives 2, buying 3 more makes 5.
        record._count = record.GetCount(call.Now) + count;
        record._sumCount += count;
        record._updateTime = call.Now;
        delivery.Records.Add(record);

        foreach (var (itemId, amount) in GoodsOf(row, count))
        {
            if (row._mailBoxId > 0)
            {
                call.Mail(itemId, amount, row._mailBoxId);
            }
            else
            {
                // Without a mailbox of its own the product uses the shop's mail id, and the mail
                // also goes into the answer, to be received at once.
                delivery.Mails.Add(call.Account.Mails.Add(itemId, amount, call.Definitions.Lists.ShopMailId, call.Now));
            }
        }

        // Only products that are not monthly packages go on to the advertisement flags.
        if (row._functionType == DesignShop.Data.FunctionType.Montyly)
        {
            delivery.Monthly.Add(StartPackage(row));
        }
        else
        {
            RemoveAds(row);
        }

        ApplyFunction(row, delivery);
        // The day counts for the 7-day shop only if the running event lists this product.
        if (row._isDailyEvent && Call.Table<DesignShopDailyEvent>().GetActiveList() is { } week && week.IsDailyShop(row._id))
        {
            delivery.Daily = [ShopDays.Buy(call, week)];
        }

        return delivery;
    }

    /// <summary>A random box is opened on the spot: the game shows the first mail as what was in it.</summary>
    private IEnumerable<(int ItemId, long Count)> GoodsOf(DesignShop.Data row, int count)
    {
        // A box needs at least one function value, the group to draw from; without it the row is
        // treated like any other product.
        if (row is { _functionType: DesignShop.Data.FunctionType.RandomBox, _functionValue: [var group, ..] })
        {
            return Goods.DrawFromBox(group, count);
        }

        var bonus = GetAdditionalEvent(row);
        // The bonus is applied to one unit before the count multiplies it: a unit raised from 100
        // to 150 gives 450 for three.
        return row._itemType.Zip(
            row._itemValue,
            (itemId, each) => (itemId, Num.Multiply(DesignPurchaseAdditionalEvent.GetValue(itemId, each, bonus, row), count)));
    }

    /// <summary>Some screen sells it now. The product of a short offer is sold only while that runs, whatever else lists it.</summary>
    private bool IsOnSale(DesignShop.Data row)
    {
        if (Call.Table<DesignInstantShopCategory>()._data.Exists(category => category._productList.Contains(row._id)))
        {
            // The end is exclusive: at the very moment of _endTime the offer is over.
            return call.Account.Get<InstantOffers>()._list.Exists(offer => offer._designShopId == row._id && call.Now < offer._endTime);
        }

        // One of the three is enough; a popup sells on both its first and its last moment.
        return row.IsActive(this)
            || Call.Table<DesignShopDailyEvent>().GetActiveList()?.IsDailyShop(row._id) == true
            || Call.Table<DesignShopProductPopup>()._data
                .Exists(popup => popup.shopId.Contains(row._id) && popup._startDate <= call.Now && call.Now <= popup._endDate);
    }

    private ShopMonthly StartPackage(DesignShop.Data row)
    {
        var packages = call.Account.Get<GetShopMonthlyAck>()._list;
        // A second package of the same product is refused until the first has ended.
        if (packages.Exists(package => package._shopId == row._id && !package.IsEnd(call.Now)))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        // The ended package is removed, so the account keeps one package for each product.
        packages.RemoveAll(package => package._shopId == row._id);
        // The package starts at midnight of today, so the day of purchase counts in full.
        packages.Add(NewPackage(row._id, call.Now.Date));
        return packages[^1];
    }

    /// <summary>
    /// The two flags are independent, and a product may set both.
    /// </summary>
    private void RemoveAds(DesignShop.Data row)
    {
        if (row._noAutoAds)
        {
            call.Account.Set(SaveType.NoAutoAds, "1", call.Now);
        }

        if (row._noAds)
        {
            call.Account.Set(SaveType.NoAds, "1", call.Now);
        }
    }

    private void ApplyFunction(DesignShop.Data row, Delivery delivery)
    {
        // A function type without a case here, or with an empty value list, changes nothing.
        switch (row._functionType, row._functionValue)
        {
            case (DesignShop.Data.FunctionType.StageRandomRewardDouble, [var kind, ..]):
                // The kinds are kept as one joined text without repeats: "1,2" with kind 3 becomes
                // "1,2,3", and with kind 2 stays as it is.
                var kinds = UtilXml.Split(call.Account.Find(SaveType.StageRandomRewardDouble)?._value ?? "").Append($"{kind}").Distinct();
                call.Account.Set(SaveType.StageRandomRewardDouble, string.Join(',', kinds), call.Now);
                break;
            case (DesignShop.Data.FunctionType.SpecialMissionPremium, [var missionId, ..])
                when Call.Table<DesignSpecialMission>().GetData(missionId) is { } mission && GetSpecialMission.Group(call, mission) is { } group:
                group._isPremium = true;
                // The group just made premium is reported; if the mission or its group is not
                // found, the delivery keeps its blank default.
                delivery.SpecialMission = group;
                break;
        }
    }
}
