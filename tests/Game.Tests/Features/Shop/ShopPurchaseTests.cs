/*
 * Tests buying in the shop from the press of a card to the arrival of the goods: limits, prompts,
 * ads, lasting packages, and requests that are lost or repeated. Each test starts its own
 * HeadlessGame, opens a tab with OpenTab or a popup directly, and presses its way through. A
 * purchase takes two requests, WWWBuyItem to pay and WWWRecvStorage to fetch the goods from the
 * mails, so tests count the first to prove that nothing was paid and disturb either one. A new
 * login then compares what the client showed with what the server kept.
 */
using System.Numerics;
using static Brimoth.Game.Tests.ShopDriver;

namespace Brimoth.Game.Tests;

public sealed class ShopPurchaseTests
{
    /// <summary>
    /// The tabs' numbers serve both as node names below Filter and as the _categoryGroup that a
    /// purchase sends.
    /// </summary>
    private const int Today = 1, GemTab = 2, Materials = 3, Tickets = 4, Packages = 5;
    private const int MonthlyMail = 12;
    private const int AdThanksText = 46104;
    private const int AdNotFinishedText = 46008;
    private const int OutdatedText = 46073;
    private const int GoToShopText = 55710;
    private const int BonusEndedText = 55767;

    [Fact]
    public void A_day_in_the_shop()
    {
        using var game = new HeadlessGame();
        var (gems, tickets, dust) = (game.Count(Gems), game.Count(WeaponTicket), game.Count(SkillDust));
        Assert.True(game.Shows("Menu/Shop/New"));
        OpenTab(game, Today);

        // The card must stay where it is when the shop redraws after a purchase.
        var place = game.Find($"{DailyGift}").Position;
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, GiftText);
        Assert.Equal(place, game.Find($"{DailyGift}").Position);
        Assert.Equal((gems + 30, tickets + 1), (game.Count(Gems), game.Count(WeaponTicket)));
        Assert.True(game.Shows($"{DailyGift}/BuyBtn/BtnBg/SoldOut"));

        game.Press($"{GemsForAd}/Bg_Button");
        game.WatchAd();
        Dismiss(game, AdThanksText);
        // 30 gems from the daily gift and 50 from the ad.
        Assert.Equal(gems + 80, game.Count(Gems));
        // The pause has just begun to run down from three hours. Matching the start alone leaves
        // room for the time that the test itself takes.
        Assert.StartsWith("02:5", game.Text($"{GemsForAd}/CoolTime"));
        Assert.False(game.Shows($"{GemsForAd}/New"));

        Assert.False(game.Shows($"{SecondMeal}"));
        game.Press($"{FirstMeal}/Bg_Button");
        Dismiss(game, GiftText);
        // The second meal takes the place of the first once that is claimed. It gives 20 gems,
        // which brings the day's income to 100.
        Assert.Equal((false, true), (game.Shows($"{FirstMeal}"), game.Shows($"{SecondMeal}")));

        // The count starts at one, so two presses make three packs: 150 gems for 9000 dust.
        game.Press($"Filter/{Materials}/Button", $"{DustPack}/Bg_Button", "CountRight", "CountRight");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal((gems + 100 - 150, dust + 9000), (game.Count(Gems), game.Count(SkillDust)));
        Assert.Equal(Materials, game.Network.Sent<BuyItemReq>()[^1]._categoryGroup);

        game.Press($"Filter/{Packages}/Button", $"{MonthlyPackage}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal("Bought", game.Text($"{MonthlyPackage}/BuyBtn/BtnBg"));

        // A login on the same day must change nothing: the gems stand at 100 - 150 = -50 against
        // the start, and the gift, the ad's pause and the second meal are as they were left.
        game.LogInAgain();
        Assert.Equal((gems - 50, dust + 9000), (game.Count(Gems), game.Count(SkillDust)));
        OpenTab(game, Today);
        Assert.All([$"{DailyGift}/BuyBtn/BtnBg/SoldOut", $"{GemsForAd}/CoolTime", $"{SecondMeal}"], path => Assert.True(game.Shows(path), path));
        game.Press($"Filter/{Packages}/Button");
        Assert.Equal("Bought", game.Text($"{MonthlyPackage}/BuyBtn/BtnBg"));

        // The next day frees the daily gift and brings back the first meal.
        game.LogInAgain(away: TimeSpan.FromDays(1));
        OpenTab(game, Today);
        Assert.All([$"{DailyGift}/BuyBtn/BtnBg/Free", $"{FirstMeal}"], path => Assert.True(game.Shows(path), path));
    }

    [Fact]
    public void The_shelf_makes_room_for_soul_stones_at_once()
    {
        using var game = new HeadlessGame();
        var room = SoulStoneManager.Instance.GetMaxCount();
        OpenTab(game, Packages);
        game.Press($"{SoulStoneShelf}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        // Taken before any new login, so the five places must already count in the running
        // session. The login below then has to confirm the same numbers.
        var board = (Room: SoulStoneManager.Instance.GetMaxCount(), Stones: SoulStoneManager.Instance.GetList().Count);
        Assert.Equal(room + 5, board.Room);

        game.LogInAgain();
        Assert.Equal(board, (SoulStoneManager.Instance.GetMaxCount(), SoulStoneManager.Instance.GetList().Count));
    }

    [Fact]
    public void What_nothing_takes_any_more_is_not_sold()
    {
        const int TraitPack = 3004, WicksKeepsake = 6011, FernsKeepsake = 6012, LanternOffer = 7007;
        using var game = new HeadlessGame(prepare: call =>
        {
            // Takes hero 1, the altar and every characteristic to their ends, so that the goods
            // for them have no use left.
            call.FinishHero(1);
            call.Account.Get<GetAltarAck>()._data._exp = Call.Table<DesignAltar>().MaxLevelExp;
            // The number of rows for a level type is its highest level.
            call.Account.Get<GetCharacteristicAck>()._list = [.. Call.Table<DesignCharacteristic>()._data.Select(row => new CharacteristicData
            {
                _designId = row.id, _level = Call.Table<DesignCharacteristicLevel>().GetData(row.levelUpType)!.Count,
            })];
        });
        OpenTab(game, Materials);

        Assert.Equal("Max", game.Text($"{TraitPack}/BuyBtn/BtnBg"));
        // The detail screen may be opened, but its button must send no request.
        game.Press($"{TraitPack}/Bg_Button", "BuyInfo/Buy");
        Assert.Equal(0, game.Network.Count<WWWBuyItem>());
        // The keepsake of hero 2 is the counterexample: that hero is not finished, so it stays on
        // sale while the other two are sold out.
        Assert.Equal([true, false, true], new[] { WicksKeepsake, FernsKeepsake, LanternOffer }
            .Select(id => ShopManager.Instance.IsSoldOut(TableManager.Require<DesignShop>().Require(id))));
    }

    [Fact]
    public void Every_product_of_the_catalogues_is_delivered_without_a_refusal()
    {
        using var game = new HeadlessGame(prepare: call => call.ClearStages(1, upTo: 5));
        // The query is lazy, and so is the check in the loop: each product is judged when its turn
        // comes, after the purchases before it. A step can thus become buyable through the one
        // bought just before.
        var products = TableManager.Require<DesignShop>()._data
            .Where(row => row.GetBuyType() != DesignShop.Data.BuyType.Ads && row.IsActive(ShopManager.Instance));
        List<string> refusals = [];
        var bought = 0;
        foreach (var product in products.Where(row => BuyComponent.Check(row, 1, withMessages: false)))
        {
            BuyComponent.For(SceneDirector.GetRoot(), product).Buy(1, null);
            game.Settle();
            bought++;
            // Works through the boxes one by one, as a purchase may leave several. A text that is
            // neither thanks nor the gift's is kept with the product's id.
            for (; game.Box is { } box; game.Back())
            {
                refusals.AddRange(box == Texts.Get(Texts.PurchaseThanks) || box == Texts.Get(GiftText) ? [] : [$"{product._id}: {box}"]);
            }

            // Popups left by one product must not lie over the next.
            game.CloseAll();
            game.Wait(0.5f);
        }

        Assert.Empty(refusals);
        // Without a lower bound the test would also pass if the check turned every product away.
        Assert.InRange(bought, 40, int.MaxValue);
    }

    [Fact]
    public void Without_gems_nothing_is_sent_and_the_prompt_leads_to_gems()
    {
        // One gem short of the pack's price of 50.
        using var game = new HeadlessGame(prepare: call => call.SetGems(49));
        OpenTab(game, Materials);
        game.Press($"{DustPack}/Bg_Button", "BuyInfo/Buy");
        Assert.Equal(Texts.Format(GoToShopText, Texts.ItemName(Gems)), game.Box);
        Assert.Equal(0, game.Network.Count<WWWBuyItem>());

        game.Press("Yes");
        Assert.True(game.IsOpen<PopupShopNeedProduct>());
    }

    [Fact]
    public void Whoever_lacks_what_the_shop_does_not_sell_him_now_is_not_sent_there()
    {
        using var game = new HeadlessGame(SampleAccount.New);

        // A new player has no way to buy hero tickets yet, so the plain message must come and not
        // the question whether to go to the shop.
        AutoCurrency.OfferShop(HeroTicket);

        Assert.Equal(Texts.Get(Texts.NotEnoughToPay), game.Box);
    }

    /// <summary>Eight trades that open late stand before it in the table.</summary>
    [Fact]
    public void What_can_be_bought_now_stands_before_what_opens_later()
    {
        const int ringTicketForTownCoins = 6003;
        using var game = new HeadlessGame(SampleAccount.New);
        game.Open<PopupShopNeedProduct>(static popup => popup.InitPopup(RingTicket));
        // Cards are named after their product's id, so the first card's name tells which product
        // leads the list.
        Assert.Equal($"{ringTicketForTownCoins}", game.Popup<PopupShopNeedProduct>().Node.AllBelow<ShopCard>()[0].Node.Name);
    }

    [Fact]
    public void A_new_player_finds_the_free_gems_behind_their_plus()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Press("Gems/Prefab_Money/Currency/Buy");
        var gems = game.Count(Gems);
        game.Press($"{GemsForAd}/Bg_Button");
        game.WatchAd();
        Dismiss(game, AdThanksText);
        Assert.True(game.Count(Gems) > gems);
    }

    /// <summary>One is no hero yet; ten are.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void A_keepsake_is_thanked_for_and_enough_of_them_are_the_hero(int count)
    {
        // The player starts with 3 keepsakes of hero 2. One more makes 4, too few for the hero.
        // Ten more make 13, of which the hero takes 10, so 3 remain.
        const int market = 6, fernsKeepsake = 6012, fern = 2;
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(TownStage + 1);
            call.Purse.Set(TownCoin, 30_000);
            call.Purse.Set(HeroRules.KeepsakeOf(fern), 3);
        });
        game.Open<PopupShop>(static popup => popup.InitPopup(0, market));
        game.Press($"{fernsKeepsake}/Bg_Button");
        Assert.EndsWith("3 / 10 to call this hero", game.Text("NormalInfo/Desc"));
        // Starts at 1 because the counter already stands at one.
        for (var i = 1; i < count; i++)
        {
            game.Press("CountRight");
        }

        game.Press("BuyInfo/Buy");
        // With the hero called, his result popup takes the place of the thanks.
        Assert.Equal(count == 1 ? Texts.Get(Texts.PurchaseThanks) : null, game.Box);
        Assert.Equal(count == 10, game.IsOpen<PopupCharacterGatchaResult>());
        Assert.Equal(count == 1 ? 4 : 3, game.Count(HeroRules.KeepsakeOf(fern)));
    }

    [Fact]
    public void The_plus_of_a_currency_lists_its_products_and_they_can_be_bought_there()
    {
        using var game = new HeadlessGame();
        var gold = game.Count(Gold);
        game.Press("Gold/Prefab_Money/Currency/Buy");
        game.Popup<PopupShopNeedProduct>();
        game.Press($"{GoldForAd}/Bg_Button");
        game.WatchAd();
        Dismiss(game, AdThanksText);
        Assert.Equal(gold + 75_000, game.Count(Gold));
        // The list must stay open after the ad and show the product's pause at once.
        Assert.True(game.Shows($"ShopNeedProduct/ItemList/ScrollView/Grid/{GoldForAd}/CoolTime"));
    }

    [Theory]
    [InlineData("pressed twice")]
    [InlineData("repeated")]
    [InlineData("request lost")]
    [InlineData("answer lost")]
    [InlineData("delivery's answer lost")]
    public void A_purchase_is_paid_once_and_received_once(string mishap)
    {
        using var game = new HeadlessGame();
        var (gems, dust) = (game.Count(Gems), game.Count(SkillDust));
        OpenTab(game, Materials);
        game.Press($"{DustPack}/Bg_Button");
        var buy = game.Find("BuyInfo/Buy").Require<UIButton>();
        // Each arm prepares one mishap, and the click that all cases share follows. "pressed
        // twice" clicks here already, so the second click comes before the first has been
        // answered. The last arm takes every other name, so a new case needs an arm of its own.
        Action prepare = mishap switch
        {
            "pressed twice" => buy.ClickFirst,
            "repeated" => game.Network.Repeat<WWWBuyItem>,
            "request lost" => () => game.Network.LoseRequest<WWWBuyItem>(),
            "answer lost" => () => game.Network.LoseAnswer<WWWBuyItem>(),
            _ => () => game.Network.LoseAnswer<WWWRecvStorage>(),
        };

        prepare();
        buy.ClickFirst();
        game.Settle();

        Dismiss(game, Texts.PurchaseThanks);
        // One pack's price and one pack's dust, whichever request was doubled or lost.
        Assert.Equal((gems - 50, dust + 3000), (game.Count(Gems), game.Count(SkillDust)));
    }

    [Fact]
    public void Goods_of_a_purchase_that_was_cut_off_wait_in_the_mailbox_and_the_shop_works_again()
    {
        // The failed connection is reported as an error, which this test expects.
        using var game = new HeadlessGame { AllowsErrors = true };
        var (gems, dust) = (game.Count(Gems), game.Count(SkillDust));
        OpenTab(game, Materials);
        // The server carries out the purchase but its answer is lost at each of three tries, so
        // the client never goes on to fetch the goods.
        game.Network.LoseAnswer<WWWBuyItem>(tries: 3);
        game.Press($"{DustPack}/Bg_Button");
        game.Tap("BuyInfo/Buy");
        // The retries take their time, hence the long limit.
        game.Until(() => game.Box is not null, "the player is told", seconds: 120);

        game.LogInAgain();
        // Paid but not received: the gems are gone, the dust is unchanged, and the 3000 lie in a
        // mail of the shop's template.
        Assert.Equal((gems - 50, dust), (game.Count(Gems), game.Count(SkillDust)));
        Assert.Equal([3000], Mails(game, game.OnServer(call => call.Definitions.Lists.ShopMailId)));
        OpenTab(game, Today);
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, GiftText);
    }

    [Fact]
    public void Goods_arrive_although_a_mail_was_claimed_a_moment_ago_and_a_hasty_second_purchase_locks_nothing()
    {
        using var game = new HeadlessGame();
        var gems = game.Count(Gems);
        OpenTab(game, Today);
        var mailClaim = WebConnector.Add<WWWRecvStorage>();
        // The claim is shown to the check on the time between requests but not sent. The purchase
        // fetches its goods with the same kind of request, and this recent claim must not hold it
        // back.
        CheckRequestSpanTime.Check(mailClaim);
        mailClaim.Dispose();

        game.Tap($"{DailyGift}/Bg_Button");
        game.Until(() => game.Box is not null);
        // Clicks a second product while the box of the first is still open. It must buy nothing,
        // so the gems show the gift's 30 alone.
        game.Find($"{FirstMeal}/Bg_Button").Require<UIButton>().ClickFirst();
        game.Settle();
        Dismiss(game, GiftText);
        Assert.Equal(gems + 30, game.Count(Gems));

        // The same product can be claimed once the box is closed, so the hasty click left no lock
        // behind.
        game.Press($"{FirstMeal}/Bg_Button");
        Dismiss(game, GiftText);
    }

    /// <summary>
    /// Each row gives a product, how often it was already bought, and the reason expected. They
    /// cover a stage, a level range, an earlier step, and limits that end after a day, after a week
    /// or not at all.
    /// </summary>
    [Theory]
    [InlineData(BossTicketOffer, 0, "After stage 1-6")]
    [InlineData(TowerTicketOffer, 0, "This is for team levels 10 to 160.")]
    [InlineData(SecondMile, 0, "Buy the earlier step first.")]
    [InlineData(DailyGift, 1, "You have reached the buying limit. \n Back on sale in 12 h")]
    [InlineData(RedStonePack, 5, "You have reached the buying limit. \n Back on sale in 4 d")]
    [InlineData(OnceOnlyOffer, 1, "You have reached the buying limit.")]
    public void A_refusal_says_why_and_sends_nothing(int shopId, int bought, string reason)
    {
        // The record carries the server's present time, so that the purchases fall into the
        // current period of the limit.
        using var game = new HeadlessGame(SampleAccount.New, call => call.Account.Get<GetShopRecordAck>()._list
            .Add(new() { _shopId = shopId, _count = bought, _updateTime = call.Now }));

        Assert.False(BuyComponent.For(SceneDirector.GetRoot(), TableManager.Require<DesignShop>().Require(shopId)).Buy(1, null));
        game.Settle();

        // Some refusals come as a box and others as a toast, so the box is read first and the
        // latest toast in its absence.
        Assert.Equal(reason, game.Box ?? game.Toasts[^1]);
        Assert.Equal(0, game.Network.Count<WWWBuyItem>());
    }

    [Fact]
    public void The_count_ends_at_what_the_player_can_pay()
    {
        using var game = new HeadlessGame(prepare: call => call.SetGems(149));
        OpenTab(game, Materials);
        // Three presses ask for four packs, but 149 gems pay for two. The count stops there and 49
        // gems are left.
        game.Press($"{DustPack}/Bg_Button", "CountRight", "CountRight", "CountRight");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal(49, game.Count(Gems));
    }

    [Fact]
    public void An_ad_pays_only_when_it_was_watched_and_pauses_only_its_own_product()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Today);
        game.Press($"{GemsForAd}/Bg_Button");
        // Leaving the ad early gives a toast and sends no request.
        game.Back();
        Assert.Equal(Texts.Get(AdNotFinishedText), game.Toasts[^1]);
        Assert.Equal(0, game.Network.Count<WWWBuyItem>());

        WatchFor(GemsForAd);
        // Pressed during its own pause, the product must do nothing. The list of requests at the
        // end proves it, holding three ids and not four.
        game.Press($"{GemsForAd}/Bg_Button");
        WatchFor(GoldForAd);
        // Moves on by the full pause, after which the first product is ready again.
        game.Now += ShopRules.AdPause;
        WatchFor(GemsForAd);
        Assert.Equal([GemsForAd, GoldForAd, GemsForAd], game.Network.Sent<BuyItemReq>().Select(req => req._shopId));

        void WatchFor(int shopId)
        {
            game.Press($"{shopId}/Bg_Button");
            game.WatchAd();
            Dismiss(game, AdThanksText);
        }
    }

    [Fact]
    public void A_tab_that_was_cut_off_comes_whole_when_it_is_chosen()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Today);
        var strip = game.Find("CategoryTab").Require<UIScrollView>();
        var tab = strip.Node.Require($"Filter/{Packages}");
        // The tab must start partly outside the strip, or the check after choosing it would prove
        // nothing.
        Assert.NotEqual(default, Missing());

        strip.Node.Require<TabBar>("Filter").Select(tab.Name);
        // Time for the strip to scroll the chosen tab into view.
        game.Wait(1);
        Assert.Equal(default, Missing());

        // How far the tab lies outside the strip's view; zero means that it is seen whole.
        Vector2 Missing() => strip.OffsetInside(tab.Bounds(relativeTo: strip.Node));
    }

    [Fact]
    public void With_ad_removal_ad_products_are_bought_at_a_press()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Packages);
        game.Press($"{AdRemoval}/Bg_Button");
        Buy(game, "BuyInfo/Buy");

        game.Press($"Filter/{Today}/Button");
        // The button offers a claim, and the press below delivers without any WatchAd between.
        Assert.Equal("Claim", game.Text($"{GemsForAd}/BuyBtn/BtnBg"));
        game.Press($"{GemsForAd}/Bg_Button");
        Dismiss(game, AdThanksText);
        game.Press($"Filter/{Packages}/Button");
        Assert.False(game.Shows($"{AdRemoval}"));
    }

    [Fact]
    public void A_low_skill_bonus_level_is_a_warning_that_the_player_may_dismiss()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.SetGems(300));
        game.Open<PopupShop>(shop => shop.InitPopup(0, Materials));
        // "Yes" answers the warning about the low level and leads on to the detail screen with its
        // buy button.
        game.Press($"{CorePack}/Bg_Button", "Yes");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal(5, game.Count(LimitBreakCore));
    }

    [Fact]
    public void A_bonus_event_doubles_the_goods_and_its_end_is_told_before_anything_is_paid()
    {
        using var game = new HeadlessGame();
        var gems = game.Count(Gems);
        OpenTab(game, GemTab);
        game.Press($"{FewGems}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        // Twice the 100 gems that the card shows again once the event is over.
        Assert.Equal(gems + 200, game.Count(Gems));

        game.Press($"{FewGems}/Bg_Button");
        // The event ends while the detail screen still promises double goods. The press must tell
        // the player, close that screen and send nothing, so the count of purchase requests stays
        // at one.
        game.Now += TimeSpan.FromDays(7);
        game.Press("BuyInfo/Buy");
        Dismiss(game, BonusEndedText);
        Assert.False(game.IsOpen<PopupShopDetail>());
        Assert.Equal("100", game.Text($"{FewGems}/Goods"));
        Assert.Equal(1, game.Network.Count<WWWBuyItem>());
    }

    [Fact]
    public void A_random_box_shows_the_very_thing_that_arrives()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Packages);
        game.Press($"{RandomBox}/Bg_Button", "BuyInfo/Buy");

        // The last delivery request names what was drawn, and Single demands exactly one item. It
        // must belong to the box's reward group and be the item whose name the popup shows.
        var drawn = Assert.Single(game.Network.Sent<RecvStorageReq>()[^1]._listData);
        Assert.Contains(TableManager.Require<DesignItemRewardGroup>().FindGroup(3)!, row => row._itemId == drawn._itemId);
        Assert.Equal(Texts.ItemName(drawn._itemId), game.Text("MailGet/ItemName"));
    }

    /// <summary>These sweeps draw all that they pay, so the answer sets nothing apart as luck.</summary>
    [Fact]
    public void Two_hands_for_treasure_double_the_gold_that_luck_brings()
    {
        const int sweeps = 3;
        Assert.Equal(2 * LuckyGold(buys: false), LuckyGold(buys: true));

        static long LuckyGold(bool buys)
        {
            using var game = new HeadlessGame(prepare: call => call.ClearStages(PatternWorld, upTo: 1));
            if (buys)
            {
                OpenTab(game, Packages);
                game.Press($"{DoubleDrops}/Bg_Button");
                Buy(game, "BuyInfo/Buy");
            }

            // Both runs draw from the same seed, so the purchase is the one thing that can make
            // their gold differ. It is set after buying, right before the sweep.
            Util.SetSeed(1);
            var sweep = new FinishBattleRewardReq { _worldId = PatternWorld, _sweepCount = sweeps };
            var answer = game.Server.AddClient(Global.LoginID).Send<FinishBattleRewardAck>(sweep);
            Assert.Empty(answer.ItemRewardsWithoutFirstClearedRandomItemReward);
            return answer.ItemRewardsWithoutFirstClearedItemReward.Single(line => line._itemId == Gold)._count;
        }
    }

    /// <summary>Books and patterns too.</summary>
    [Fact]
    public void Two_hands_for_treasure_double_all_that_luck_brings()
    {
        var plain = Luck(buys: false);
        // Makes sure that a pattern was drawn at all, or its doubling would go untested.
        Assert.Contains(plain, static line => line._type == (int)ItemReward.eType.DesignPattern);
        // Compares item by item in the order drawn: the same ids, each with twice the count.
        Assert.Equal(plain.Select(static line => (line._itemId, line._count * 2)), Luck(buys: true).Select(static line => (line._itemId, line._count)));

        static List<ItemReward> Luck(bool buys)
        {
            using var game = new HeadlessGame(prepare: static call => Array.ForEach([PatternWorld, TrainingWorld], world => call.ClearStages(world)));
            return game.OnServer(call =>
            {
                if (buys)
                {
                    // Delivers the product on the server without payment, since the doubling is
                    // under test and not the sale.
                    new ShopBook(call).Deliver(Call.Table<DesignShop>().Require(DoubleDrops), 1);
                }

                // Set after the delivery, so that both runs begin to draw from the same point.
                Util.SetSeed(1);
                return (List<ItemReward>)
                [
                    .. Spoils.Claim(call, Call.Table<DesignStage>().GetStage(PatternWorld, 1)!, 20).Drawn,
                    .. Spoils.Claim(call, Call.Table<DesignStage>().GetStage(TrainingWorld, 1)!, 20).Drawn,
                ];
            });
        }
    }

    [Fact]
    public void The_second_key_of_a_road_is_sold_after_the_first()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Packages);
        // One key is on show at a time: buying the first swaps it for the second.
        Assert.Equal((true, false), (game.Shows($"{FirstKey}"), game.Shows($"{SecondKey}")));
        game.Press($"{FirstKey}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal((false, true), (game.Shows($"{FirstKey}"), game.Shows($"{SecondKey}")));
    }

    [Fact]
    public void A_monthly_package_pays_each_day_once_and_is_sold_again_after_its_end()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Packages);
        game.Press($"{MonthlyPackage}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.True(ShopManager.Instance.IsNoAutoAds());
        game.Press("Menu/Shop", "Menu/Shop");

        game.LogInAgain(away: TimeSpan.FromDays(1));
        OpenTab(game, Packages);
        game.Press($"{MonthlyPackage}/Bg_Button");
        Assert.Equal("Day 2 of 30, gifts to come: 28", game.Text("Running/TimeLabel"));
        Assert.False(game.Shows("BuyInfo/Buy"));
        // A single mail gathers everything: 300 for the purchase, 50 for day 1 and 50 for day 2.
        Assert.Equal([300 + 50 + 50], Mails(game, MonthlyMail));

        // Ten days away add 50 and not 500: days without a login are not made up for.
        game.LogInAgain(away: TimeSpan.FromDays(10));
        Assert.Equal([300 + 50 + 50 + 50], Mails(game, MonthlyMail));

        // 1 + 10 + 18 days after the purchase is day 30, the last on which the package holds. Two
        // days more and it has run out.
        game.LogInAgain(away: TimeSpan.FromDays(18));
        Assert.True(ShopManager.Instance.IsNoAutoAds());
        game.LogInAgain(away: TimeSpan.FromDays(2));
        Assert.False(ShopManager.Instance.IsNoAutoAds());
        var (lanterns, mailed) = (game.Count(Lanterns), Mails(game, MonthlyMail).Single());
        OpenTab(game, Packages);
        game.Press($"{MonthlyPackage}/Bg_Button");
        Buy(game, "BuyInfo/Buy");
        Assert.Equal(lanterns - 100, game.Count(Lanterns));
        // The second purchase pays 300 and its first day's 50 into the same mail, on top of what
        // was there.
        Assert.Equal([mailed + 300 + 50], Mails(game, MonthlyMail));
    }

    [Fact]
    public void An_outdated_product_closes_the_shop_and_another_refusal_leaves_it_open()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Today);
        // The server refuses for the limit. The next press works on the same screen, which shows
        // that the shop stayed open.
        game.Network.Refuse<WWWBuyItem>(Texts.BuyingLimit);
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, Texts.BuyingLimit);

        // This state means that the client's products are out of date, so the shop closes after
        // telling the player.
        game.Network.Refuse<WWWBuyItem>(WWWData.STATE.STATE_NOT_SYNC);
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, OutdatedText);
        Assert.False(game.IsOpen<PopupShop>());
    }

    [Fact]
    public void A_tab_keeps_its_red_dot_until_it_was_opened_and_has_nothing_free_left()
    {
        using var game = new HeadlessGame();
        OpenTab(game, Today);
        Assert.True(game.Shows($"Filter/{Tickets}/Off/New"));
        // Opens the tickets and leaves them again, which is enough to clear their dot.
        game.Press($"Filter/{Tickets}/Button", $"Filter/{Materials}/Button");

        game.LogInAgain();
        OpenTab(game, Materials);
        // Today was opened as well but keeps its dot, because its free gift is still unclaimed.
        Assert.Equal((true, false), (game.Shows($"Filter/{Today}/Off/New"), game.Shows($"Filter/{Tickets}/Off/New")));
    }

    /// <summary>
    /// Goes through the main menu, so the menu must be within reach. Tests that need a tab for a
    /// new player open PopupShop directly.
    /// </summary>
    private static void OpenTab(HeadlessGame game, int group) => game.Press("Menu/Shop", $"Filter/{group}/Button");
}
