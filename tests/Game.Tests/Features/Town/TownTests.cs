/*
 * Plays the town through its map and popups: collecting profit, raising buildings and the town,
 * crafting, and buying profit for gems. Each test prepares an account, opens the map with the town
 * button and moves the clock by hand through game.Now, so that earnings are exact amounts. Results
 * are read from the purse, from labels and from TownManager, whose static instance belongs to the
 * running game. Card builds the path of a building on the map, and OpenCards lists the buildings
 * that are visible there.
 */
using static Brimoth.Harness.SampleTown;
using static Brimoth.Harness.TownSamples;

namespace Brimoth.Game.Tests;

public sealed class TownTests
{
    private const int RingPolish = 244;
    private const int NothingToCollectText = 22605;
    private const string TownButton = "TownBtn/TownBtn";

    private static TownManager Town => TownManager.Instance;

    /// <summary>
    /// Follows one purse through the whole loop. Coins go from 800 to 900 by collecting, to 500 by
    /// the bakery, to 100 by the town and to 0 by crafting, while the town takes all wood and the
    /// craft all herbs. Each step needs what the one before has left or opened, so the order cannot
    /// be changed.
    /// </summary>
    [Fact]
    public void A_new_town_earns_grows_crafts_and_sells_profit()
    {
        using var game = new HeadlessGame(SampleAccount.New, call =>
        {
            call.OpenWayTo(9);
            call.Purse.Set(TownCoin, 800);
            call.Purse.Set(Wood, 20);
            call.Purse.Set(Herbs, 20);
        });
        var gems = game.Count(Gems);
        game.Press(TownButton);
        Assert.Equal([Bakery], OpenCards(game));

        game.Now += TimeSpan.FromMinutes(5);
        game.Press("ProfitGetAll");
        Assert.Equal(900, game.Count(TownCoin));
        game.Popup<PopupMailGetAll>();
        game.Back();
        // No time has passed since the first collection, so a second one has nothing to pay and
        // only shows a notice.
        game.Press("ProfitGetAll");
        Assert.Equal(Texts.Get(NothingToCollectText), game.Toasts[^1]);

        game.Press(Card(Bakery), "LvUpBtn");
        Assert.Equal((500, "Lv. 2 Bakery"), (game.Count(TownCoin), game.Text("TitleLabel")));
        game.Back();

        game.Press("TownLvUp", "LvUpBtn");
        // The celebration is a popup above the map, so it is over once the map is the only one
        // left open.
        game.Until(() => PopupManager.Instance.CheckOpenPopupCount() == 1, "the celebration is over");
        Assert.Equal((100, 0), (game.Count(TownCoin), game.Count(Wood)));
        Assert.Equal([Bakery, Smithy, Workshop], OpenCards(game));
        Assert.True(game.Shows("Growth/Level2"));

        game.Press(Card(Workshop), "CraftBtn/On", "ProductionDetail/CraftBtn");
        game.Until(() => !game.IsOpen<PopupFx_Item_Crafting>(), "the crafting is over");
        Assert.Equal((0, 0, "1 / 5"), (game.Count(TownCoin), game.Count(Herbs), game.Text("Count/CountLabel")));
        game.Back();
        game.Back();

        game.Press("ProfitInfo", "BuyBtn", "Btn/OK");
        game.Popup<PopupMailGetAll>();
        // The coins stood at 0 after the craft, so the 9,600 come from the purchase alone, which
        // costs 100 gems.
        Assert.Equal((gems - 100, 40 * 240), (game.Count(Gems), game.Count(TownCoin)));

        // Copied into plain pairs before the login, because the manager is filled anew and the old
        // values would otherwise be lost for the comparison.
        var bonuses = Town.GetContentsFunctionList().Select(bonus => (bonus._designId, bonus._value)).ToList();
        game.LogInAgain();
        Assert.Equal((2, 2, 1), (Town.RequireLevel().level, Town.GetFacility(Bakery)!._level, game.Count(RingPolish)));
        Assert.Equal(2, bonuses.Count);
        Assert.Equal(bonuses, Town.GetContentsFunctionList().Select(bonus => (bonus._designId, bonus._value)));
    }

    /// <summary>
    /// Two hours of profit are waiting when the building grows. They have to be paid at the yield
    /// of the old level and must not be lost or counted at the new one, and afterwards nothing is
    /// left to collect.
    /// </summary>
    [Fact]
    public void What_a_building_has_earned_is_paid_at_its_old_level_when_it_grows()
    {
        using var game = new HeadlessGame(prepare: call => call.SetTown(1));
        game.Press(TownButton);
        game.Now += TimeSpan.FromHours(2);
        var coins = game.Count(TownCoin);
        // Yield and price are read before the press, since both depend on the level that the press
        // changes.
        var yield = TownRules.GetProfit(Town.GetFacility(Bakery)!)!;
        var price = TownRules.GetLevelUpPrice(Town.GetFacility(Bakery)!)!.Values.First();
        game.Press(Card(Bakery), "LvUpBtn");

        // The clock moved by 120 minutes, so dividing by the time of one payment gives the number
        // of payments due.
        Assert.Equal(coins - price + (yield.profitItemValue * (120 / yield.profitTime)), game.Count(TownCoin));
        Assert.False(Town.IsProfitNew(Bakery));
    }

    /// <summary>
    /// Sends raw input at the place where the part is drawn, so it is the position that decides
    /// what is hit. The world position has to go through the camera of the part's own layer to
    /// become a point on the frame.
    /// </summary>
    [Theory]
    [InlineData("On/Name")]
    [InlineData("On/LvUpMark")]
    public void A_building_is_entered_by_its_name_plate_and_its_arrow_too(string part)
    {
        using var game = new HeadlessGame(prepare: call => call.SetTown(3));
        game.Press(TownButton);
        var plate = game.Find(Card(Bakery, part));
        var point = game.App.Cameras.For(plate.Layer).ToFrame(plate.WorldPosition);
        game.App.Input.Push(new InputEvent(InputKind.Down, Position: point));
        // A frame passes between Down and Up, so that the two are handled as a press and its
        // release.
        game.Step();
        game.App.Input.Push(new InputEvent(InputKind.Up, Position: point));
        game.Settle();
        Assert.True(game.IsOpen<PopupTown_Facility_Profit>());
    }

    /// <summary>
    /// Two hours fill a quarter of the bubble, so it is full after eight. In all 22 hours go by,
    /// but only 480 minutes at 30 coins are paid, which makes 14,400.
    /// </summary>
    [Fact]
    public void A_bubble_fills_with_the_clock_and_a_press_collects_that_facility_once()
    {
        using var game = new HeadlessGame(prepare: call => call.SetTown(3));
        var coins = game.Count(TownCoin);
        var bubble = Card(TollBridge, "On/Profit");
        game.Press(TownButton);
        Assert.False(game.Shows(bubble));

        game.Now += TimeSpan.FromHours(2);
        game.Step();
        Assert.Equal(0.25f, game.Find($"{bubble}/Progress/Foreground").Require<UISprite>().Fill);
        game.Now += TimeSpan.FromHours(20);
        game.Step();
        Assert.True(game.Shows($"{bubble}/Complete"));

        // The collecting request arrives more than once, and the coins must still be added a
        // single time.
        game.Network.Repeat<WWWProfitTownFacility>();
        game.Tap(bubble);
        game.Until(() => game.Shows("ProfitGet"), "the amount rises");
        Assert.Equal($"+{Texts.Count(30 * 480)}", game.Text("ProfitGet"));
        Assert.Equal(coins + (30 * 480), game.Count(TownCoin));
        // The bakery still has profit waiting, which shows that pressing one bubble does not
        // collect for the whole town.
        Assert.Equal((false, true), (game.Shows(bubble), Town.IsProfitNew(Bakery)));
        Assert.False(game.IsOpen<PopupMailGetAll>());
    }

    /// <summary>
    /// Covers two ways to fail. With 399 coins neither the building nor the town can be raised, and
    /// no request goes out. The smithy's request is sent but refused, and coins and level must stay
    /// as they were.
    /// </summary>
    [Fact]
    public void What_is_not_affordable_or_is_refused_changes_nothing()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetTown(2);
            call.Purse.Set(TownCoin, 399);
        });
        game.Press(TownButton, Card(Bakery), "LvUpBtn");
        game.Back();
        game.Press("TownLvUp", "LvUpBtn");
        game.Back();
        Assert.Equal([Texts.Get(Texts.NotEnough)], game.Toasts);
        Assert.Equal(0, game.Network.Count<WWWLevelUpTownFacility>() + game.Network.Count<WWWLevelUpTown>());

        game.Network.Refuse<WWWLevelUpTownFacility>();
        game.Press(Card(Smithy), "LvUpBtn");
        Assert.NotNull(game.Box);
        Assert.Equal((399, 1), (game.Count(TownCoin), Town.GetFacility(Smithy)!._level));
    }

    /// <summary>
    /// The fifth recipe is locked until one night light exists, so it is tried first, then the
    /// fourth is crafted, then the fifth. The other lamp starts at 9 and reaches its limit of 10
    /// with that craft, so the last press must send no third request.
    /// </summary>
    [Fact]
    public void The_first_lantern_opens_the_next_recipe_and_the_last_ends_its_own()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetTown(5);
            call.Purse.Set(NightLight, 0);
            call.Purse.Set(MisersLamp, 9);
        });
        game.Press(TownButton, Card(LanternMaker), "ItemCardPosition/5", "CraftBtn/Off");
        Assert.Contains(Texts.ItemName(NightLight), game.Text("ConditionLabel"));
        game.Back();

        Craft("ItemCardPosition/4");
        game.Back();
        Craft("ItemCardPosition/5");
        game.Press("ProductionDetail/CraftBtn");
        Assert.Equal((1, 10, 2), (game.Count(NightLight), game.Count(MisersLamp), game.Network.Count<WWWProduceTownFacility>()));

        void Craft(string card)
        {
            game.Press(card, "CraftBtn/On", "ProductionDetail/CraftBtn");
            game.Until(() => !game.IsOpen<PopupFx_Item_Crafting>(), "the crafting is over");
        }
    }

    /// <summary>"1% > 1.028%" would read as a step that is still to come.</summary>
    [Fact]
    public void A_bonus_of_which_all_is_made_is_a_single_value()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetTown(5);
            // Ten is the full number, so there is no next value to show beside the present one.
            call.Purse.Set(NightLight, 10);
        });
        game.Press(TownButton, Card(LanternMaker));
        var bonus = game.Text("FuncionLabel");
        game.Press("CraftBtn/On");
        Assert.Equal(("Healing per second 1.028%", bonus), (bonus, game.Text("BeforeLabel")));
    }

    /// <summary>
    /// A portion costs 100 gems. With 625 gems the slider ends at 6 and 25 gems are kept. With
    /// 250,000 it stops at 1,000 portions, although the gems would pay for 2,500.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(5, 0, false)]
    [InlineData(625, 6, true)]
    [InlineData(250_000, 1000, true)]
    public void Portions_are_limited_by_the_gems_that_the_player_has(long gems, int most, bool isBought)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetTown(3);
            call.SetGems(gems);
        });
        var coins = game.Count(TownCoin);
        game.Press(TownButton, "ProfitInfo", "BuyBtn");
        // The thumb is pulled far to the right, so the label shows the highest number that the
        // slider allows.
        game.Drag("CountSlider/Slider/Thumb", new(500, 0));
        Assert.Equal($"x{most}", game.Text("CountSlider/CountLabel"));

        game.Press("Btn/OK");
        Assert.Equal(!isBought, game.Toasts.Contains(Texts.Get(Texts.NotEnoughToPay)));
        Assert.Equal(isBought ? (gems - (100 * most), coins + (most * 240L * 50)) : (gems, coins), (game.Count(Gems), game.Count(TownCoin)));
    }

    /// <summary>
    /// Compares the map with the design tables, so a new table row without a place on the map is
    /// noticed here.
    /// </summary>
    [Fact]
    public void Every_facility_and_level_of_the_tables_is_on_the_map()
    {
        using var game = new HeadlessGame(prepare: call => call.SetTown(5));
        game.Press(TownButton);
        Assert.Equal(TableManager.Require<DesignFacility>()._data.Select(row => row.id).Order(), OpenCards(game));
        Assert.Equal(TableManager.Require<DesignTown>()._data.Count, game.Find("ScrollView/Growth").ChildCount);
    }

    /// <summary>
    /// Needs the town map to be open. The ids come in ascending order, so expected lists have to be
    /// sorted the same way.
    /// </summary>
    private static IEnumerable<int> OpenCards(HeadlessGame game) =>
        game.Popup<PopupTown>().Node.AllBelow<CompFacility>().Select(card => card._facilityId).Where(id => game.Shows(Card(id))).Order();
}
