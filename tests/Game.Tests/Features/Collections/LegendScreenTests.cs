/*
 * Follows legends through the collection screen: learning, wearing, levelling by a hold, fame, and
 * weapon cores, which share the same popup. Accounts are prepared on the server's side, presses go
 * through the screen, and LegendManager is read for the result. A login before the last check
 * makes it the server's word and not just the game's. One test leaves the screen aside and
 * measures what fame is worth in battle.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class LegendScreenTests
{
    private const int Skin = 1;
    private const int OnlyOnNormalStageText = 46056;

    private static LegendManager Legends => LegendManager.Instance;

    [Fact]
    public void A_legend_is_learned_worn_levelled_by_a_hold_and_made_famous()
    {
        using var game = new HeadlessGame();

        CollectionSamples.Open(game, Filter.Legend, "1/Plaque", "GetBtn", "EquipBtn");
        // The hero on the field must already look like the legend, without a new stage or login.
        var look = game.Battle!.User!.Node.GetBelow<CharacterResBase>()!._designCharacter!._id;
        Assert.Equal(TableManager.Require<DesignLegend>().Require(Skin)._characterId, look);

        game.Hold("LvUpBtn", 1);
        var level = Legends.GetLegendLevel(Skin);
        // More than ten levels come from one hold and still cost a single request.
        Assert.Equal((true, 1), (level > 10, game.Network.Count<WWWLevelUpLegend>()));

        Assert.False(game.Shows("Prefab_RandomOptionLabel/On"));
        game.Press("HaveRoot/Buttons/FameUpBtn", "LegendFameUp/FameUpBtn");
        // The random option is off without fame and is switched on by the first fame level.
        Assert.True(game.Shows("Prefab_RandomOptionLabel/On"));

        var cloth = game.Count(Cloth);
        game.LogInAgain();
        Assert.Equal((level, 1, true, cloth),
            (Legends.GetLegendLevel(Skin), Legends.GetLegendFame(Skin), Legends.IsEquip(Skin), game.Count(Cloth)));
    }

    /// <summary>Else whoever raises it would come to bosses with the power that they ask for, and fall.</summary>
    [Fact]
    public void Fame_makes_up_against_bosses_for_what_it_adds_to_the_combat_power()
    {
        int[] famous = [1, 2, 3, 11, 12, 13];
        using var game = new HeadlessGame();
        var power = PartyManager.Instance.GetCurrentPartyBattleStat();

        // The strength without fame is the yardstick; both measurements are taken at the same
        // combat power.
        var unknown = StrengthAtThatPower(fame: 0);

        // Critical damage is worth less to this hero than to those who usually have so many legends.
        Assert.True(StrengthAtThatPower(fame: 5) > unknown / 2);

        double StrengthAtThatPower(int fame)
        {
            // The order matters: the legends are set first and the party is then scaled back to
            // the same power. What remains is how much of that power counts against a boss, so
            // fame that only inflated the number would show as a loss.
            Legends.SetLegendList([.. famous.Select(id => new Legend { _legendId = id, _level = 1, _fame = fame })], contentsFunctionDataUpdate: true);
            SampleBattle.ScaleTo(power);
            return new Strength(PartyManager.Instance.GetCurrentPartyBattleCharacter()!, game.Battle!._designStage).AgainstBoss;
        }
    }

    [Fact]
    public void An_arrow_in_mid_hold_sends_the_levels_of_the_legend_that_was_held()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.AddLegend(Skin);
            call.AddLegend(Skin + 1);
        });
        CollectionSamples.Open(game, Filter.Legend, "1/Plaque");

        var arrow = game.Find("Header/Right").Require<UIButton>();
        // The arrow's handler is called directly because the pointer is busy with the hold.
        game.Hold("LvUpBtn", 1, meanwhile: () => arrow.Click!(arrow));

        var level = Legends.GetLegendLevel(Skin);
        game.LogInAgain();
        // The levels must go to the legend that was held, although the next one is on the screen
        // when the hold ends. The neighbour stays at level 1.
        Assert.Equal((true, level, 1), (level > 1, Legends.GetLegendLevel(Skin), Legends.GetLegendLevel(Skin + 1)));
    }

    [Fact]
    public void Too_little_cloth_or_a_refusal_gives_no_legend_and_the_button_works_again()
    {
        // Fifty cloth is too little for the second legend and exactly the price of the first,
        // which leaves 0 in the end.
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(Cloth, 50));
        CollectionSamples.Open(game, Filter.Legend, "2/Plaque", "GetBtn");
        Assert.Equal([Texts.Get(Texts.NotEnoughMaterials)], game.Toasts);

        game.Network.Refuse<WWWLearnLegend>();
        game.Press("Header/Left", "GetBtn");
        // The request is refused, so the game may neither add the legend nor take the cloth.
        Assert.Equal((null, 50), (Legends.GetLegend(Skin), game.Count(Cloth)));

        game.Back();
        game.Press("GetBtn");
        Assert.Equal((1, 0), (Legends.GetLegend(Skin)?._level, game.Count(Cloth)));
    }

    [Fact]
    public void A_core_takes_the_place_of_the_one_worn_and_a_second_press_takes_it_off()
    {
        using var game = new HeadlessGame(prepare: call => call.AddLegend(21, isWorn: true));

        CollectionSamples.Open(game, Filter.Legend, "WeaponCore/Button", "22/Plaque", "GetBtn", "EquipBtn");
        // Learning and wearing core 22 must release core 21, since a category has one worn entry.
        Assert.Equal((false, true), (game.Shows("21/Worn"), game.Shows("22/Worn")));
        game.Until(() => game.Find("EffectRoot").ChildCount > 0);
        game.Press("EquipBtn");

        game.LogInAgain();
        // A 0 means that nothing is worn in this category.
        Assert.Equal(0, Legends.GetLegendEquip(DesignLegend.Data.Category.WeaponCore));
    }

    [Fact]
    public void A_fame_that_cannot_be_paid_is_explained_until_the_cloth_arrives()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.AddLegend(Skin);
            call.Purse.Set(Cloth, 0);
        });
        CollectionSamples.Open(game, Filter.Legend, "1/Plaque", "HaveRoot/Buttons/FameUpBtn", "LegendFameUp/FameUpBtn");
        Assert.Equal([Texts.Get(Texts.NotEnoughMaterials)], game.Toasts);

        game.Change(call => call.Purse.Set(Cloth, 500));
        game.Succeed(WebConnector.Add<WWWGetItemMoneys>());
        // The purse was changed on the server and fetched by the request above; this call tells
        // the open popup to draw its price again.
        SceneDirector.GetCurScene()!.InvokeUpdateInventory();
        game.Settle();
        Assert.Contains(game.Find("Cards/NeedItem").AllBelow<UILabel>(activeOnly: true), label => label.Text.StartsWith("500 /"));

        game.Press("LegendFameUp/FameUpBtn");
        Assert.Equal((1, false), (Legends.GetLegendFame(Skin), game.IsOpen<PopupLegendFameUp>()));
    }

    [Fact]
    public void A_legend_is_not_changed_during_a_promotion()
    {
        using var game = new HeadlessGame(prepare: call => call.AddLegend(Skin));
        var promotions = TableManager.Require<DesignWorld>()._promotionWorldIdList[0];
        game.EnterStage(TableManager.Require<DesignStage>().GetStage(promotions, 1)!._id);

        // The popup is opened directly, because the party stands on a promotion stage and only the
        // equip button matters here.
        game.Open<PopupCollection_LegendDetailInfo>(popup => popup.InitPopup(TableManager.Require<DesignLegend>().Require(Skin)));
        game.Press("EquipBtn");
        // No request is counted, so the game refuses the change by itself.
        Assert.Equal((Texts.Get(OnlyOnNormalStageText), 0), (game.Toasts[^1], game.Network.Count<WWWEquipLegend>()));
    }
}
