/*
 * Lists samples of the shop's tabs, product details, event popups and limited offers. Tab and
 * Detail open a popup directly by group or product id, while the private HeadlessGame methods walk
 * there through presses, logins or notices. Purchases needed beforehand are made in Prepare
 * through Buy, which delivers the product without passing through the shop's screens. Samples
 * about a date log in again after a time away, so the game starts at the later moment.
 */
using OpenType = Brimoth.DesignShopProductPopup.Data.OpenType;

namespace Brimoth.Harness;

public sealed class ShopSamples : IScreenSamples
{
    private const int Today = 1, Gems = 2, Materials = 3, Tickets = 4, Packages = 5, Market = 6, Guild = 9;
    private const int Month = 5001;
    private const int RattlingBox = 5007;
    private const int FirstWonder = 8001;
    private const int JuneClearance = 1006;

    public IEnumerable<Sample> All =>
    [
        Tab("Today", Today),
        Tab("TodayBought", Today) with { Then = BuyTheFreeOnes },
        Tab("Gems", Gems),
        Tab("Materials", Materials),
        Tab("Surplus", Materials) with { Then = game => game.Drag("3002/Bg_Button", new(0, 900)) },
        Tab("TicketsLocked", Tickets) with { Account = SampleAccount.New },
        Tab("Packages", Packages) with { Prepare = call => Buy(call, Month) },
        Tab("Market", Market),
        Tab("MarketKeepsakes", Market) with
        {
            Prepare = call => call.FinishHero(1),
            Then = game => game.Drag("6001/Bg_Button", new(0, 900)),
        },
        Tab("Guild", Guild),
        Sample.Open<PopupShopPopup>("", popup => popup.InitPopup(TableManager.Require<DesignShopPopupButton>().Require(2))),
        Sample.Reach<PopupShopPopup>("Tabs", OpenClearance),
        Detail<PopupShopDetail>("Several", 30012) with { Then = game => game.Press("CountRight", "CountRight") },
        Detail<PopupShopDetail>("Doubled", 2002),
        Detail<PopupShopDetail>("Keepsake", 6012)
            with { Account = SampleAccount.New, Prepare = call => call.Purse.Set(HeroRules.KeepsakeOf(2), 3) },
        Detail<PopupShopDetail>("ByMailTooDear", 9806)
            with { Account = SampleAccount.New, Prepare = call => call.Purse.Pay(PaidGems, 1) },
        Detail<PopupShopDetail>("RandomBox", RattlingBox),
        Sample.Open<PopupShopGatchaProbability>("RandomBox", popup => popup.InitPopupRandomBox(TableManager.Require<DesignShop>().Require(RattlingBox))),
        Detail<PopupShopDetail_Package>("", 9901),
        Detail<PopupShopDetailBig>("", Month),
        Detail<PopupShopDetailBig>("Running", Month) with { Prepare = call => Buy(call, Month) },
        Sample.Open<PopupShopNeedProduct>("Rings", popup => popup.InitPopup(RingTicket)) with { Account = SampleAccount.New },
        Sample.Open<PopupShopNeedProduct>("Gems", popup => popup.InitPopup(PaidGems)),
        Sample.Reach<PopupShopNowOnly>("", game => ShowOffers(game).Open<PopupShopNowOnly>(popup => popup.InitPopup())),
        Sample.Reach<PopupFxShopNowOnly>("", PresentOffer),
        Sample.Open<PopupShopProductPopup>("", popup => popup.InitPopup(OpenType.Day, 0)) with { Account = SampleAccount.New },
        Sample.Open<PopupShop7dPopup>("", popup => popup.InitPopup())
            with { Prepare = call => BuyOnDays(call, bought: 3, taken: 2), Unchecked = ["Rewards"] },
        Sample.Reach<PopupShop7dPopup>("Late", OpenLastWonders),
        Sample.Reach<PopupShop7dRewardGet>("", ClaimDays) with { Prepare = call => BuyOnDays(call, bought: 7, taken: 1) },
        Sample.Open<PopupShop7dRewardGet>("Past", popup => popup.InitPopup([1, 1], [1, 2])),
    ];

    private static Sample Tab(string state, int group) => Sample.Open<PopupShop>(state, popup => popup.InitPopup(0, group));

    /// <summary>
    /// The purchase events are initialised before the popup reads its product. The callback ignores
    /// its arguments and answers true. T may be any popup derived from PopupShopDetail, which is
    /// how the package and big variants share this path.
    /// </summary>
    private static Sample Detail<T>(string state, int shopId) where T : PopupShopDetail => Sample.Open<T>(state, popup =>
    {
        ShopManager.Instance.InitActivePurchaseAdditionalEvent();
        popup.InitPopup(TableManager.Require<DesignShop>().Require(shopId), (_, _) => true);
    });

    private static void Buy(Call call, int shopId) => new ShopBook(call).Deliver(Call.Table<DesignShop>().Require(shopId), 1);

    /// <summary>
    /// Buy must come first, because it creates the record that is then read at index 0. Its days
    /// are overwritten afterwards: bought: 3, taken: 2 leaves _buyDays at 3 and _isRewards with two
    /// entries, both true, so one bought day is still unclaimed.
    /// </summary>
    private static void BuyOnDays(Call call, int bought, int taken)
    {
        Buy(call, FirstWonder);
        var record = ShopDays.Records(call)[0];
        (record._buyDays, record._isRewards) = (bought, [.. Enumerable.Repeat(true, taken)]);
    }

    /// <summary>
    /// Logs in two weeks later before looking for the clearance tab, then reaches it through the
    /// first shop button and the product's filter.
    /// </summary>
    private static void OpenClearance(HeadlessGame game)
    {
        game.LogInAgain(away: TimeSpan.FromDays(14));
        game.Press("ShopBtn/Grid/1", $"Filter/{JuneClearance}/Button");
    }

    /// <summary>
    /// Works out the absence so that the login falls two and a half days before the event ends. If
    /// the end is 10 days off, the player stays away for 7.5. ActiveEvent must be set at the time
    /// of the call, as its end date is read without a check.
    /// </summary>
    private static void OpenLastWonders(HeadlessGame game)
    {
        game.LogInAgain(away: ShopDailyReward.ActiveEvent!._endDate - Util.GetCurrentTime() - TimeSpan.FromDays(2.5));
        game.Wait(6);
        game.Press("ShopBtn/Grid/0");
    }

    /// <summary>
    /// Relies on the Prepare of its sample, where seven days are bought and one is taken, so day 7
    /// has a reward to press for.
    /// </summary>
    private static void ClaimDays(HeadlessGame game)
    {
        game.Open<PopupShop7dPopup>(popup => popup.InitPopup());
        game.Press("7/GetBtn");
        game.Wait(1);
    }

    /// <summary>
    /// Each purchase leaves a popup that Back closes before the next press. The second product is
    /// paid for by an advert, so WatchAd has to come before its Back.
    /// </summary>
    private static void BuyTheFreeOnes(HeadlessGame game)
    {
        game.Press("1001/Bg_Button");
        game.Back();
        game.Press("1002/Bg_Button");
        game.WatchAd();
        game.Back();
    }

    /// <summary>
    /// Joins the offers of two cleared stages and keeps the first count of them; with count 1 only
    /// the offers from (1, 4) can come first. One step lets the game take them in, and the game is
    /// returned so that the caller can chain Open.
    /// </summary>
    private static HeadlessGame ShowOffers(HeadlessGame game, int count = 2)
    {
        Global.Instance._instantShopInventory.Add(
            [.. InstantShop.CreateInstantShop_FirstClear(1, 4).Concat(InstantShop.CreateInstantShop_FirstClear(2, 5)).Take(count)]);
        game.Step();
        return game;
    }

    /// <summary>
    /// The offer and its notice are both in place before MainNextNotice asks for the next one;
    /// otherwise there would be nothing to present.
    /// </summary>
    private static void PresentOffer(HeadlessGame game)
    {
        ShowOffers(game, count: 1);
        MainScene.AddNotice(MainScene.Notice.ShopNowOnly);
        MainScene.MainNextNotice();
        game.Wait(1.2f);
    }
}
