/*
 * Plays the treasure tab of the collection popup: making, levelling and giving up treasures, and
 * the refusals on the way. Tests set the owned treasures and the purse first, press through the
 * screen, then check TreasureManager, the counts and the toasts. Making one opens a crafting
 * effect, which has to close before the list behind it is read.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class TreasureScreenTests
{
    private const int CountText = 21351;
    private const int TooDearText = 46161;

    private static TreasureManager Treasures => TreasureManager.Instance;

    [Fact]
    public void A_treasure_is_found_and_one_that_is_given_up_pays_its_levels_back()
    {
        using var game = new HeadlessGame(prepare: call => call.SetTreasures(1));
        var feathers = game.Count(Feathers);

        CollectionSamples.Open(game, Filter.Treasure, "Make");
        game.Until(() => !game.IsOpen<PopupFx_Item_Crafting>());
        Assert.StartsWith("Treasures 2 /", game.Text("Count/CountLabel"));
        game.Press("Card/1", "LvUpBtn", "Destroy");
        // The offer must equal the feathers spent on the level-up, so the count ends where it
        // began.
        Assert.Equal($"{feathers - game.Count(Feathers)}", game.Text("Collection_TreasureDestroyConfirm/Cost/Count"));
        game.Press("OK");
        Assert.Equal((false, false), (game.Shows("Card/1"), game.Shows("TreasureDetailInfo")));

        game.LogInAgain();
        Assert.Equal((1, null, feathers), (Treasures.GetList().Count, Treasures.GetTreasure(1), game.Count(Feathers)));
    }

    [Fact]
    public void Every_place_that_the_stages_give_can_be_filled()
    {
        // One place is left free, and the treasure made next takes it.
        using var game = new HeadlessGame(prepare: call => call.SetTreasures([.. Enumerable.Repeat(1, call.EarnTreasureRoom() - 1)]));

        CollectionSamples.Open(game, Filter.Treasure, "Make");
        game.Until(() => !game.IsOpen<PopupFx_Item_Crafting>());

        var room = Treasures.MaxTreasureCount();
        Assert.Equal(Texts.Format(CountText, room, room), game.Text("Count/CountLabel"));
    }

    [Theory]
    [InlineData(8, Texts.TreasuresFull)]
    [InlineData(1, TooDearText)]
    public void A_full_room_or_an_empty_purse_is_explained(int owned, int toast)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetTreasures([.. Enumerable.Repeat(1, owned)]);
            // Gold is 0 in both rows, so with 8 owned the full room is reported ahead of the
            // price.
            call.Purse.Set(Gold, 0);
        });

        CollectionSamples.Open(game, Filter.Treasure, "Make");

        Assert.Equal([Texts.Get(toast)], game.Toasts);
        Assert.Equal(0, game.Network.Count<WWWBuyTreasure>());
    }

    [Fact]
    public void Gems_make_up_for_missing_materials_but_not_for_the_team_level()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetLevel(16);
            call.SetTreasures(1);
            call.Purse.Set(Feathers, 1);
        });
        var gems = game.Count(Gems);

        CollectionSamples.Open(game, Filter.Treasure, "Card/1", "RubyLvUpBtn", "BuyConfirm/OK");

        // The one feather is used up and 6 gems cover the rest. At team level 16 the button is
        // then gone.
        Assert.Equal((2, 0, gems - 6), (Treasures.GetTreasure(1)?._level, game.Count(Feathers), game.Count(Gems)));
        Assert.False(game.Shows("RubyLvUpBtn"));
    }
}
