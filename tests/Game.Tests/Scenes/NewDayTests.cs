using static Brimoth.Game.Tests.ShopDriver;

namespace Brimoth.Game.Tests;

/// <summary>A game that is played over midnight.</summary>
public sealed class NewDayTests
{
    private const float OverMidnight = 75;

    [Fact]
    public void A_list_that_is_left_open_shows_the_new_day()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 6, 10, 23, 59, 0) });
        game.Press("Menu/Shop", "Filter/1/Button");
        game.Press($"{DailyGift}/Bg_Button");
        Dismiss(game, GiftText);
        game.Wait(OverMidnight);
        Assert.True(game.Shows($"{DailyGift}/BuyBtn/BtnBg/Free"));

        game.CloseAll();
        game.Now = new(2026, 6, 11, 23, 59, 0);
        game.Press("Menu/World", "Filter/Tower/Button");
        Assert.Equal([true, false, true], OpenTowers());
        game.Wait(OverMidnight);
        Assert.Equal([true, true, false], OpenTowers());

        List<bool> OpenTowers() => [.. game.Find("Root/Tower/List").Require<RowList>().Rows.Select(static row => row.Require("OpenLabel").ActiveSelf)];
    }

    [Fact]
    public void Goods_of_the_new_year_stay_until_its_end()
    {
        using var game = new HeadlessGame(new HarnessOptions { Start = new(2026, 12, 31, 23, 59, 0) });
        game.Wait(OverMidnight);
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new Item { _designId = FestivalLantern }));
        Assert.Equal("This item expires in 364 d", game.Text("Label_Delete"));
    }
}
