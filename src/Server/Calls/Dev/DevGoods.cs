/*
 * Hands out or clears goods for development: items, currencies, inventory places, mail, rewards
 * for time away and monthly packages. Each handler stands alone and changes the account through
 * the part of the call that owns the goods, such as Goods or Purse. Several answer with an empty
 * acknowledgement, so the changes themselves are not in their answers.
 */
namespace Brimoth.GameServer;

/// <summary>Item 0 stands for all that can be counted.</summary>
public sealed class TestAddItem : DevRule<TestAddItemReq, TestAddItemAck>
{
    /// <summary>
    /// Used when the request gives a count of 0.
    /// </summary>
    private const long DefaultCount = 1000;

    /// <summary>Each stone is a record of its own.</summary>
    private const long MaxSoulStones = 100;

    protected override TestAddItemAck Change(Call call, TestAddItemReq request)
    {
        var items = Call.Table<DesignItem>();
        var count = request._itemCount == 0 ? DefaultCount : request._itemCount;
        // Soul stones are left out of item 0 and must be asked for by their id.
        var chosen = request._itemId == 0 ? items._data.FindAll(item => !IsSoulStone(item)) : [Known(items.GetData(request._itemId))];
        // A request for 5,000 gives 5,000 of a common item but 100 soul stones.
        chosen.ForEach(item => call.Goods.Give(item._id, IsSoulStone(item) ? Math.Min(count, MaxSoulStones) : count));
        return new() { _pets = call.Goods.Pets };
    }

    private static bool IsSoulStone(DesignItem.Data item) => item._type == DesignItem.Data.Type.SoulStone;
}

/// <summary>Equipment stays held, without copies.</summary>
public sealed class TestResetItem : DevRule<TestResetItemReq, TestResetItemAck>
{
    protected override TestResetItemAck Change(Call call, TestResetItemReq request)
    {
        call.Account.Reset<GetItemsAck>();
        // The money entries stay in their list with a count of 0, while the item record is reset
        // as a whole.
        call.Account.Get<GetItemMoneysAck>()._list.ForEach(money => money._count = 0);
        return new();
    }
}

/// <summary>A lot of every currency, or none of any.</summary>
public sealed class TestGold : DevRule<TestGoldReq, TestGoldAck>
{
    private const long Plenty = 1_000_000_000;

    protected override TestGoldAck Change(Call call, TestGoldReq request)
    {
        // Goes through the currencies of the design table, not the player's records, so one never
        // held before is set too.
        foreach (var item in Call.Table<DesignItem>()._dicDataCurrency.Keys)
        {
            call.Purse.Set(item, request._isReset ? 0 : Plenty);
        }

        return new();
    }
}

/// <summary>
/// Sets both inventory limits to the same number, whatever they were before. Nothing in the request
/// is read.
/// </summary>
public sealed class TestInvenMax : DevRule<TestInvenMaxReq, TestInvenMaxAck>
{
    private const int Places = 9999;

    protected override TestInvenMaxAck Change(Call call, TestInvenMaxReq request)
    {
        call.User._itemInvenMax = call.User._charInvenMax = Places;
        return new();
    }
}

/// <summary>
/// Empties the mailbox or sends one mail with an item, depending on the item id.
/// </summary>
public sealed class TestStorage : DevRule<TestStorageReq, TestStorageAck>
{
    protected override TestStorageAck Change(Call call, TestStorageReq request)
    {
        if (request._itemId == TestStorageReq.EmptyMailbox)
        {
            call.Account.Mails.Clear();
        }
        else
        {
            // Item and template are both looked up before the mail is sent, since their ids are
            // read without a null check.
            var item = Known(Call.Table<DesignItem>().GetData(request._itemId));
            var template = Known(Call.Table<DesignMailbox>().GetData(request._mailId));
            // A count below 1 is sent as 1.
            call.Mail(item._id, Math.Max(1, request._count), template._id);
        }

        return new();
    }
}

/// <summary>Pays so many minutes away, beyond the usual limit.</summary>
public sealed class TestOfflineReward : DevRule<TestOfflineRewardReq, TestOfflineRewardAck>
{
    protected override TestOfflineRewardAck Change(Call call, TestOfflineRewardReq request)
    {
        // Pay can return null; the answer is then filled from a fresh object with default values.
        var paid = OfflineReward.Pay(call, request._min) ?? new();
        return new() { _stageId = paid._stageId, _rewardTime = paid._rewardTime, _exp = paid._exp, _rewardList = paid._rewardList };
    }
}

/// <summary>Pays what a whole day away earns.</summary>
public sealed class TestOneDayReward : DevRule<TestOneDayRewardReq, TestOneDayRewardAck>
{
    protected override TestOneDayRewardAck Change(Call call, TestOneDayRewardReq request)
    {
        // A day has 1,440 minutes. The constant is a long and Pay takes an int, hence the cast.
        // What was paid is not part of the answer.
        OfflineReward.Pay(call, (int)TimeSpan.MinutesPerDay);
        return new();
    }
}

/// <summary>Every monthly package, as if bought some days ago. This shop takes no orders ahead.</summary>
public sealed class TestShopMonthly : DevRule<TestShopMonthlyReq, TestShopMonthlyAck>
{
    protected override TestShopMonthlyAck Change(Call call, TestShopMonthlyReq request)
    {
        // The start is a midnight: a call at 15:30 with 3 days ago begins at 00:00 three days
        // earlier. Negative days count as 0, and the upper bound is the shop's own limit.
        var start = call.Now.Date.AddDays(-Math.Clamp(request._daysAgo, 0, ShopMonthly.MAX_MONTHLY_DATA));
        var packages = call.Account.Get<GetShopMonthlyAck>()._list;
        foreach (var row in Call.Table<DesignShop>()._data.Where(row => row._functionType == DesignShop.Data.FunctionType.Montyly))
        {
            // Packages are matched by shop id, and each monthly row of the table gets a new one
            // with the same start.
            Put(packages, ShopBook.NewPackage(row._id, start), package => package._shopId);
        }

        return new();
    }
}
