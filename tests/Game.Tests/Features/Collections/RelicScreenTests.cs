/*
 * Plays the relic tab of the collection popup in a headless game and checks levels, dust, gems and
 * the gates of later shelves. A test may first prepare the account through a callback, then
 * CollectionSamples.Open opens the tab and presses the given paths in order. Results are read from
 * RelicManager, the purse counts, the toasts and the nodes on screen. Where a test logs in again
 * before its last check, the values have to survive the new login and not just stand on the
 * screen.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class RelicScreenTests
{
    /// <summary>
    /// The relic's id, which is also the name of its card in paths such as 11/Buttons/LvUpBtn.
    /// </summary>
    private const int Hat = 11;

    [Fact]
    public void A_relic_is_made_and_levelled_and_its_shelf_fills()
    {
        using var game = new HeadlessGame();

        CollectionSamples.Open(game, Filter.Relic, "1/ViewBtn", "11/Buttons/LvUpBtn");
        Assert.Equal(("Lv. 1", "2%"), (game.Text("11/Lv"), game.Text("Shelf/Percent")));
        // The first press made the relic at level 1, so only the next one sends a level-up.
        // Although that request is repeated, the level must end at 2 and the dust must match what
        // the screen had before the login.
        game.Network.Repeat<WWWLevelUpRelic>();
        game.Press("11/Buttons/LvUpBtn");

        var dust = game.Count(RelicDust);
        game.LogInAgain();
        Assert.Equal((2, dust), (RelicManager.Instance.GetRelic(Hat)?._level, game.Count(RelicDust)));
    }

    [Fact]
    public void Holding_the_button_goes_on_levelling()
    {
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.Relic, "1/ViewBtn");

        game.Hold("11/Buttons/LvUpBtn", seconds: 2);

        var (level, dust) = (RelicManager.Instance.GetRelic(Hat)?._level, game.Count(RelicDust));
        // A relic that was never made counts as 0 and so falls outside the range.
        Assert.InRange(level ?? 0, 5, 30);
        game.LogInAgain();
        Assert.Equal((level, dust), (RelicManager.Instance.GetRelic(Hat)?._level, game.Count(RelicDust)));
    }

    [Fact]
    public void Each_quick_tap_is_a_level_until_the_player_turns_to_something_else()
    {
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.Relic, "1/ViewBtn");
        // The first tap makes the relic and the other two raise it, which gives level 3.
        Tap("11/Buttons/LvUpBtn", "11/Buttons/LvUpBtn", "11/Buttons/LvUpBtn");
        game.Wait(2);
        Assert.Equal(3, RelicManager.Instance.GetRelic(Hat)?._level);

        Tap("11/Buttons/LvUpBtn", "11/Buttons/LvUpBtn", "11/Buttons/LvUpBtn", "RelicDetailInfo/Right");
        game.Wait(2);
        // Three more taps from level 3 could reach 6, but turning to the next relic right after
        // them lets only one or two count.
        Assert.InRange(RelicManager.Instance.GetRelic(Hat)?._level ?? 0, 4, 5);

        void Tap(params ReadOnlySpan<string> buttons)
        {
            foreach (var button in buttons)
            {
                game.Tap(button);
                game.Wait(0.13f);
            }
        }
    }

    [Theory]
    [InlineData(10, 1, 8, 0)]
    [InlineData(1, null, 1, 0)]
    public void Gems_pay_for_the_missing_dust_only(long gems, int? level, long gemsLeft, long dustLeft)
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.Purse.Set(RelicDust, RelicRules.GetPrice(Hat, level: 0)!.Value.Items[RelicDust] - 5);
            call.SetGems(gems);
            call.SetLevel(1);
        });

        CollectionSamples.Open(game, Filter.Relic, "1/ViewBtn", "11/Buttons/RubyLvUp", "BuyConfirm/OK");

        Assert.Equal(level is null, game.Toasts.Contains(Texts.Get(Texts.NotEnoughToPay)));
        game.LogInAgain();
        Assert.Equal((level, gemsLeft, dustLeft), (RelicManager.Instance.GetRelic(Hat)?._level, game.Count(Gems), game.Count(RelicDust)));
    }

    /// <summary>Other relics need it, and when all are finished, the zodiac and the shop take it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_relic_does_not_sell_the_dust_that_something_else_takes(bool isAllFinished)
    {
        // Replaces the relic list of the login answer. The hat is at its last level in both rows;
        // the other relics are finished too, or absent.
        using var game = new HeadlessGame(prepare: call => call.Account.Get<GetRelicAck>()._relicList =
        [
            .. Call.Table<DesignRelic>()._data.Where(row => isAllFinished || row._id == Hat)
                .Select(static row => new Relic { _relicId = row._id, _level = row.LastLevel }),
        ]);

        CollectionSamples.Open(game, Filter.Relic, "1/ViewBtn");

        Assert.True(game.Shows("11/Buttons/Max") && !game.Shows("11/Buttons/SellBtn"));
    }

    [Fact]
    public void The_last_shelf_opens_as_far_ahead_of_its_region_as_the_others()
    {
        // No HeadlessGame is built here, so the tables have to be registered first.
        BuiltContent.RegisterTables();
        Assert.Equal([0, 0, 0, 0, 0, 1, 2, 3], TableManager.Require<DesignRelicGroup>()._data.Select(RelicRules.GetGateWorld));
    }

    [Fact]
    public void A_closed_shelf_can_be_looked_at_but_neither_grown_nor_turned_to()
    {
        // Plenty of dust, so that a refusal can only come from the closed shelf.
        using var game = new HeadlessGame(SampleAccount.New, call => call.Purse.Set(RelicDust, 100_000));

        // Levelling 61 is refused, Left turns to shelf 5, and Right is refused on the way back.
        // That makes two toasts and leaves 51 showing.
        CollectionSamples.Open(game, Filter.Relic, "6/ViewBtn", "61/Buttons/LvUpBtn", "RelicDetailInfo/Left", "RelicDetailInfo/Right");

        Assert.Equal([Texts.Get(Texts.EarlierWorldFirst), Texts.Get(Texts.EarlierWorldFirst)], game.Toasts);
        Assert.Equal((0, true), (game.Network.Count<WWWMakeRelic>(), game.Shows("Grid/51")));
    }
}
