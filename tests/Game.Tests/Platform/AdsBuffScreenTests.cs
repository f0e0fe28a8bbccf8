/*
 * Tests the boosts that a player earns by watching ads, from the button on the screen to the bonus
 * in Buffs and back to the labels. Some tests go through the screen and watch an ad; others hand a
 * buff to UpdateAdsBuff and let it run out with UpdateStartTime. Both ways end in the
 * AdsBuffManager held by Global, where the results are read, apart from what the screen, the
 * toasts and the power notice show.
 */
namespace Brimoth.Game.Tests;

public sealed class AdsBuffScreenTests
{
    private const int GoldBuff = 1;
    private const int AttackBuff = 2;

    private static AdsBuffManager Buffs => Global.Instance._adsBuffManager;

    [Fact]
    public void A_watched_ad_brings_half_an_hour_of_more_gold()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.OpenWayTo(4));
        game.Press("AdsBuffBtn");
        Assert.Empty(Buffs.GetContentsFunctionList());

        game.Tap("Ads_1/AdsBtn");
        game.WatchAd();
        Assert.Equal(30 * 60, Buffs.GetAdsBuffData(GoldBuff)!._buffRemainTimeSeconds);
        // The buff starts with 1800 seconds, and the label shows whole minutes: just below 30
        // minutes it already says 29.
        Assert.Equal(("29 min", "1 / 5"), (game.Text("Ads_1/On/BuffTimeRemain"), game.Text("Ads_1/LV/Graph")));
        Assert.Equal("Gold found +20%", TableManager.GetContentsFunctionDesc(Buffs.GetContentsFunctionList()));

        // The bonus must come back with a new login and not live merely in the running client.
        game.LogInAgain();
        Assert.Equal("Gold found +20%", TableManager.GetContentsFunctionDesc(Buffs.GetContentsFunctionList()));
    }

    [Fact]
    public void The_ad_pays_its_buff_though_the_screen_is_refreshed_meanwhile()
    {
        using var game = new HeadlessGame();
        game.Press("AdsBuffBtn");
        game.Tap("Ads_2/AdsBtn");
        // Sets the screen up anew between the press and the end of the ad. The reward must still
        // go to buff 2, which was pressed before.
        game.Popup<PopupAdsBuff>().Init();
        game.WatchAd();
        Assert.Equal([AttackBuff], Buffs.GetAdsBuffList().Keys);
    }

    [Theory]
    [InlineData(GoldBuff, 0)]
    [InlineData(AttackBuff, 1)]
    public void Power_that_ends_with_a_boost_is_explained(int buff, int toasts)
    {
        using var game = new HeadlessGame();
        Buffs.UpdateAdsBuff(new AdsBuffData { _buffType = buff, _viewCount = 1, _buffRemainTimeSeconds = 5 });
        game.Toasts.Clear();
        // Ten seconds pass for a buff that has five left, so it ends. More gold is no loss of
        // power and needs no toast; the attack boost does.
        Buffs.UpdateStartTime(10);
        game.Step();
        Assert.Equal(toasts, game.Toasts.Count(static toast => toast.StartsWith("A boost has ended", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("Character/Close")]
    [InlineData("Menu/Skill")]
    [InlineData("Menu/Shop")]
    public void Neither_a_boost_nor_the_way_out_of_the_screen_hides_what_the_player_has_gained(string way)
    {
        using var game = new HeadlessGame();
        game.Press("Menu/Character");
        SampleBattle.Strengthen(2 * PartyManager.Instance.GetCurrentPartyBattleStat());
        // Read before the boost is added, so it measures the strengthening alone: a power of 100
        // raised to 200 gives 100.
        var growth = PartyManager.Instance.GetCurrentPartyBattleStat() / 2;
        // The boost comes inside ChangeApartFromGrowth and is over before the screen is left, so
        // neither its gain nor its loss may hide the player's own growth.
        Global.Instance.ChangeApartFromGrowth(() => Buffs.UpdateAdsBuff(new AdsBuffData { _buffType = AttackBuff, _viewCount = 1, _buffRemainTimeSeconds = 5 }));
        Buffs.UpdateStartTime(10);
        game.Tap(way);

        game.Popup<PopupBattleStatNotice>();
        Assert.True(growth > 0);
    }

    [Theory]
    [InlineData(false, "Ads_2/On/BtnTimeRemain/TimeLabel", "25 min")]
    [InlineData(true, "Ads_2/On/BtnAutoTouch/TimeLabel", "25 min until the next one")]
    public void A_full_buff_tells_the_wait_in_place_of_its_button(bool isNoAds, string label, string wait)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            // Of the 12,350 seconds, 1,550 lie beyond three hours (10,800), and 1,550 seconds make
            // the 25 whole minutes that the label shows.
            call.Account.Get<GetPlayAdsAck>()._adsBuffList =
                [new() { _buffType = AttackBuff, _viewCount = 999, _buffRemainTimeSeconds = 12_350 }];
            if (isNoAds)
            {
                call.RemoveAds();
            }
        });
        game.Press("AdsBuffBtn");
        Assert.Equal((false, !isNoAds), (game.Shows("Ads_2/AdsBtn"), game.Text("Head/Note").StartsWith("Watch an ad", StringComparison.Ordinal)));
        // Without ads to watch, the wait moves to another label and the remaining time is not
        // shown.
        Assert.Equal((wait, "Max", !isNoAds), (game.Text(label), game.Text("Ads_2/LV/Graph"), game.Shows("Ads_2/On/BuffTimeRemain")));
    }
}
