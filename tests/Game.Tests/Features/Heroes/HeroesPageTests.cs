/*
 * Follows heroes through the roster page: calling them with keepsakes, sending them to fight,
 * raising them and clearing their marks. OnPage gives a new account what the test needs and opens
 * the page; Cards finds the visible cards and Choose presses one by hero id. Results are checked
 * on the screen, in the running battle and, after a new login, in what the account has kept.
 */
namespace Brimoth.Game.Tests;

public sealed class HeroesPageTests
{
    private const int Wick = 1;
    private const int Fern = 2;
    private const int Moth = 5;
    private const int FirstEnchantItem = 211;
    private const int HeroOffer = 901;
    private const string Fight = "Choice/Fight";
    private const string Continue = "Buttons/Close1btn";

    /// <summary>
    /// One long path, whose steps build on each other: Fern must be called before she can fight,
    /// and the enchant and the potentials are done while she is the current hero. The purse is
    /// filled beforehand for each of these costs.
    /// </summary>
    [Fact]
    public void Fern_is_called_chosen_and_grown_and_wick_takes_over_again_after_a_login()
    {
        using var game = OnPage(call =>
        {
            call.Purse.Set(HeroRules.KeepsakeOf(Fern), 10);
            call.Purse.Set(RedStone, 100);
            Enumerable.Range(FirstEnchantItem, 6).ToList().ForEach(item => call.Purse.Set(item, 1000));
        });
        Choose(game, Fern);
        Assert.Equal("10 / 10", game.Text("Missing/Keepsakes"));

        game.Press("Choice/Meet", Continue);
        Assert.Equal(("Fern", 0), (game.Text("Heroes/Title"), game.Count(HeroRules.KeepsakeOf(Fern))));
        // Calling a hero spends all ten keepsakes but does not send her out; Wick stays on the
        // field until Fight is pressed.
        Assert.Equal(Wick, OnField(game));

        game.Press(Fight);
        Assert.True(game.Shows("Choice/Fights"));
        // The roster puts the fighting hero first, which is read from the cards' positions and not
        // from their order in the tree.
        Assert.Equal(Fern, Cards(game).MinBy(static card => card.Node.WorldPosition.X)!.GetData()!._designId);
        game.Press("Home/Touch");
        Assert.Equal("Fern", PopupManager.Find<PopupCharacter>()!.Node.Require<UILabel>("SubFunction/Banner/Plate/Name").Text);
        Assert.Equal(Fern, OnField(game));
        // The choice has to reach the server too, where the profile seen by other players is made.
        Assert.Equal(Fern, game.OnServer(call => GameServer.PlayerProfile.Find(call, call.User._id)!.HeroId));
        Assert.Equal(Face(Fern), game.Find("CharacterIcon/Icon/Image").Require<UISprite>().Image);

        // Remembered before fighting starts, so that a drop proves a kill by Fern. Fighting is
        // switched off again to keep the battle still during the remaining steps.
        var left = game.Battle!._battleVictoryChecker._remainMonsterKill;
        game.Fights = true;
        game.Until(() => game.Battle!._battleVictoryChecker._remainMonsterKill < left, "Fern beats a monster");
        game.Fights = false;

        game.Press("Owned/Enchant");
        for (var slot = 1; slot <= DesignCharacterEnchant._equipSlot; slot++)
        {
            game.Press($"Grid/{slot}/ItemPotion/Prefab_ItemCard", "SelectBtn/Select");
        }

        game.Press("CharacterEnchant/Enchant");
        game.Until(() => !game.IsOpen<PopupFxCharacterEnchant>(), "the celebration is over");
        game.Press("CharacterEnchant/Close");
        game.Press("Owned/Potentials", "EffectSkip", "OK", "Potential/Close");
        // One roll fills all six potentials; EffectSkip is pressed first so that the reveal need
        // not be waited for.
        Assert.Equal("6 / 6", game.Text("Potentials/State"));

        game.LogInAgain();
        Assert.Equal(Fern, OnField(game));
        Assert.Equal(1, Global.Instance._inventory.FindCharacter(Fern)!._enchantLevel);

        // The login leaves the page, so it is opened again before Wick is chosen.
        game.Press("Menu/Character", "Banner/Heroes");
        Choose(game, Wick);
        game.Press(Fight);
        Assert.Equal(Wick, OnField(game));
    }

    /// <summary>
    /// With 9 keepsakes, one short of the ten needed, the same button closes the page and leads to
    /// the shop, scrolled until the offer for heroes is in sight.
    /// </summary>
    [Fact]
    public void A_hero_who_is_not_met_yet_shows_the_way_to_the_summon()
    {
        using var game = OnPage(call => call.Purse.Set(HeroRules.KeepsakeOf(Moth), 9));
        Choose(game, Moth);
        Assert.False(game.Shows("Owned"));

        game.Press("Choice/Meet");

        Assert.False(game.IsOpen<PopupHeroes>());
        var offers = game.Find("Shop/GachaRoot").Require<RowList>();
        Assert.True(offers.IsInSight(offers.Rows.Single(card => card.Name == GachaManager.Instance.GetGachaGroup(HeroOffer)!._name[0])));
    }

    /// <summary>
    /// Ten keepsakes make Moth the only hero who can be called. Marked looks the cards up again at
    /// each use, so the second check sees the roster after the call.
    /// </summary>
    [Fact]
    public void The_red_dots_on_the_way_to_a_hero_who_can_be_called_end_on_his_card()
    {
        using var game = OnPage(call => call.Purse.Set(HeroRules.KeepsakeOf(Moth), 10));
        Assert.Equal([Moth], Marked());

        Choose(game, Moth);
        game.Press("Choice/Meet", Continue);

        Assert.Empty(Marked());

        IEnumerable<int> Marked() =>
            Cards(game).Where(static card => card.Node.Require("On/Enchant_Alarm").ActiveSelf).Select(static card => card.GetData()!._designId);
    }

    [Fact]
    public void A_new_hero_keeps_his_mark_until_he_is_looked_at()
    {
        using var game = OnPage(call => call.Purse.Set(HeroRules.KeepsakeOf(Fern), 10));
        // Brings Fern in without the page, so she is owned but has not been looked at.
        HeroGrowth.Summon(Fern);
        game.Settle();
        game.CloseAll();
        game.LogInAgain();
        // The mark must outlast the login and show at both steps of the way: the menu first, then
        // the banner. Choosing her card is what clears it.
        Assert.True(game.Shows("Menu/Character/New"));

        game.Press("Menu/Character");
        Assert.True(game.Shows("Banner/Heroes/New"));
        game.Press("Banner/Heroes");
        Choose(game, Fern);
        game.Press("Heroes/Close");

        Assert.False(game.Shows("Banner/Heroes/New"));
    }

    /// <summary>
    /// Holding the button for five seconds buys levels until the cap of 20, with more than enough
    /// gold. The one keepsake then pays for grade 2, which is checked after a login together with
    /// the greater power of the party.
    /// </summary>
    [Fact]
    public void Levels_are_held_up_to_the_cap_and_a_keepsake_lifts_it()
    {
        using var game = OnPage(call =>
        {
            call.Purse.Set(Gold, 1_000_000_000);
            call.Purse.Set(HeroRules.KeepsakeOf(Wick), 1);
        });
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();
        game.Hold("Level/Button", seconds: 5);
        Assert.Equal("20 / 20", game.Text("Level/Value"));
        game.Press("Grade/Button");
        Assert.True(game.IsOpen<PopupFxCharacterGradeUp>());

        // In its middle stands the hero.
        game.Press("FxCharacterGradeUp/Close");
        Assert.False(game.IsOpen<PopupFxCharacterGradeUp>());

        game.LogInAgain();
        var hero = Global.Instance._inventory.FindCharacter(Wick)!;
        Assert.Equal((20, 2, 0), (hero._level, hero._grade, game.Count(HeroRules.KeepsakeOf(Wick))));
        Assert.True(PartyManager.Instance.GetCurrentPartyBattleStat() > power);
    }

    private static string Face(int heroId) =>
        TableManager.Require<DesignCharacter>().Require(heroId).GetDesignActor()!._miniSprite._image;

    private static int OnField(HeadlessGame game) => game.Battle!.User!._designCharacter._id;

    /// <summary>Each report of kills refreshes the page.</summary>
    [Fact]
    public void The_page_of_a_hero_who_is_missing_shows_one_card_however_long_it_is_open()
    {
        using var game = OnPage(static _ => { });
        // Going from one missing hero to the other also checks that the old card gives way to the
        // new one. Single fails on no card as well as on two.
        foreach (var hero in new[] { Moth, Fern })
        {
            Choose(game, hero);
            game.Wait(1);
            // Causes the refresh by hand, without having to beat a monster.
            MainScene.InvokeUpdateNew();
            game.Settle();
            Assert.Equal(HeroRules.KeepsakeOf(hero), game.Find("Missing/Card").AllBelow<ItemCard>().Single().GetData()!._designId);
        }
    }

    /// <summary>
    /// First throws if the hero has no visible card, so a wrong roster fails here and not in a
    /// later step.
    /// </summary>
    private static void Choose(HeadlessGame game, int heroId) => game.Press(Cards(game).First(card => card.GetData()!._designId == heroId).Node);

    /// <summary>
    /// Skips cards without data or out of sight, so callers may use GetData without a null check.
    /// </summary>
    private static IEnumerable<CharacterCard> Cards(HeadlessGame game) => game.Find("Heroes/Roster").AllBelow<CharacterCard>()
        .Where(static card => card.GetData() is not null && card.Node.ActiveInHierarchy);

    private static HeadlessGame OnPage(Action<GameServer.Call> prepare)
    {
        var game = new HeadlessGame(SampleAccount.New, prepare);
        game.Press("Menu/Character", "Banner/Heroes");
        return game;
    }
}
