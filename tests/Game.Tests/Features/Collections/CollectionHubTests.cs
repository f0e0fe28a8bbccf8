/*
 * Walks through the collection hub as a player would, by opening a tab with CollectionSamples.Open
 * and pressing nodes by path. The tests cover which tabs are open, how Back unwinds panels, and
 * how power stones are raised and explained. Where the server has to agree, the test logs in again
 * and reads the manager afterwards.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class CollectionHubTests
{
    [Fact]
    public void A_new_player_finds_the_late_tabs_missing_or_locked()
    {
        using var game = new HeadlessGame(SampleAccount.New);

        CollectionSamples.Open(game, Filter.Pet);

        Assert.Equal([Texts.OpensAfter(TableManager.Require<DesignGameConfig>()._openMenuPet)], game.Toasts);
        Assert.True(game.Shows("LegendRoot/NotOpen"));
        // The pet tab is there but locked and answers with a toast, while these three are not
        // shown at all.
        Assert.DoesNotContain([Filter.Treasure, Filter.SoulStone, Filter.Stone], (Filter tab) => game.Shows($"Collection/Filter/{tab}"));
    }

    [Theory]
    [InlineData(Filter.Relic, "1/ViewBtn", "RelicDetailInfo")]
    [InlineData(Filter.Treasure, "Card/1", "TreasureDetailInfo")]
    public void Back_closes_a_detail_panel_before_the_hub(Filter tab, string button, string panel)
    {
        using var game = new HeadlessGame(prepare: call => call.SetTreasures(1));
        CollectionSamples.Open(game, tab, button);
        Assert.True(game.Shows(panel));

        game.Back();
        // One press of Back takes away only the panel; the hub needs a second one.
        Assert.Equal((false, true), (game.Shows(panel), game.IsOpen<PopupCollection>()));
        game.Back();
        Assert.False(game.IsOpen<PopupCollection>());
    }

    [Fact]
    public void A_step_of_a_slot_raises_a_power_stone()
    {
        using var game = new HeadlessGame();

        CollectionSamples.Open(game, Filter.Stone, "Material/Grid/2");

        Assert.Equal("Lv. 1", game.Text("StoneRoot/Grid/1/Lv"));
        // The login replaces the game's state by the server's, so the step counts only if it was
        // saved.
        game.LogInAgain();
        Assert.Equal(1, PowerStoneManager.Instance.GetPowerStoneMaterial(2)?._step);
    }

    [Fact]
    public void Each_calm_press_on_a_slot_is_a_step_and_tells_its_stone_meanwhile()
    {
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.Stone);
        // The point is looked up once and tapped directly, so all four taps land on the same spot
        // whatever the tooltip does meanwhile.
        var slot = game.Driver.PointOf(game.Find("Material/Grid/2"));

        for (var press = 1; press <= 4; press++)
        {
            game.Driver.Tap(slot);
            // The pause of 0.8 seconds keeps the taps apart, so four taps make four steps, and it
            // is short enough for the tooltip to stay up between them.
            game.Wait(0.8f);
            Assert.True(game.Shows("SimpleToolTip"));
        }

        Assert.Equal(4, PowerStoneManager.Instance.GetPowerStoneMaterial(2)?._step);
        game.Wait(2);
        Assert.False(game.Shows("SimpleToolTip"));
    }

    [Fact]
    public void A_press_on_a_stone_explains_it_until_the_next_press()
    {
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.Stone, "StoneRoot/Grid/3");
        Assert.True(game.Shows("SimpleToolTip"));
        var first = game.Text("SimpleToolTip");
        game.Press("StoneRoot/Grid/4");
        Assert.NotEqual(first, game.Text("SimpleToolTip"));
        // Another stone changes the text, but a second press on the same stone closes it.
        game.Press("StoneRoot/Grid/4");
        Assert.False(game.Shows("SimpleToolTip"));
    }

    [Fact]
    public void The_menu_marks_a_power_stone_that_can_be_raised()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        game.Change(call => call.OpenWayTo(TableManager.Require<DesignGameConfig>()._openMenuPowerStone + 1));
        game.LogInAgain();
        // The stones are open by now but there is nothing to pay with, so the mark must wait for
        // the materials given below.
        Assert.False(game.Shows("Menu/Collection/New"));

        game.Change(call => TableManager.Require<DesignPowerStoneMaterial>()._needTypeList.ForEach(item => call.Purse.Set(item, 1000)));
        game.LogInAgain();
        Assert.True(game.Shows("Menu/Collection/New"));
    }

    [Fact]
    public void A_tab_is_unlocked_while_the_hub_is_open()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        CollectionSamples.Open(game, Filter.Relic);
        game.ClearUpTo(TableManager.Require<DesignGameConfig>()._openMenuPet);

        // The hub has stayed open since before the stages were cleared, so the tab must unlock
        // without being built anew.
        game.Press("Collection/Filter/Pet/Button");
        Assert.True(game.Shows("PetRoot"));

        game.ClearUpTo(TableManager.Require<DesignGameConfig>()._openMenuSoulStone);
        game.Press("Collection/Filter/SoulStone/Button");
        Assert.True(game.Shows("SoulStoneRoot"));
    }
}
