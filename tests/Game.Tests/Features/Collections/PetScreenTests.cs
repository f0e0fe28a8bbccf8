/*
 * Covers pets on the collection screen: filling the places of a team, levelling one or all, the
 * dots that call for attention, and skills, synergies and bonuses. Each test prepares its account
 * on the server, opens the pet tab and presses nodes by path, with Card naming a pet's card by its
 * id. Results are read from PetManager and from Team, usually after a new login so that the
 * server's state is compared.
 */
using Filter = Brimoth.PopupCollection.Filter;

namespace Brimoth.Game.Tests;

public sealed class PetScreenTests
{
    private const int CannotLevelText = 23222;
    private const int NothingToLevelText = 23237;

    private static PetManager Pets => PetManager.Instance;

    [Fact]
    public void A_pet_joins_the_fight_and_levelling_all_spends_its_food()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetPets(1, 1);
            call.Purse.Set(3101, 0);
            call.Purse.Set(3102, 0);
            // This pays for three steps exactly: both pets from level 1 to 2 and one of them on to
            // 3. The check at the end therefore finds levels 3 and 2 and no herbs left. The two
            // other items are emptied above so that they cannot pay instead.
            call.Purse.Set(Herbs, (2 * FoodFor(level: 2)) + FoodFor(level: 3));
        });

        CollectionSamples.Open(game, Filter.Pet, "PetPosition/2", Card(1));
        Assert.Single(game.App.Root.AllBelow<BattleObjectHero>(activeOnly: true), unit => unit._petSummonData is not null);

        game.Press("LevelUpAll");
        Assert.Equal(2, game.Popup<PopupCollection_PetLvUpAll>().Node.AllBelow<PetCard>().Count);
        // The second press finds nothing affordable and only brings the toast.
        game.Press("OK", "LevelUpAll");
        Assert.Equal([Texts.Get(NothingToLevelText)], game.Toasts);

        game.LogInAgain();
        Assert.Equal((3, 2, 0), (Pets.GetData(1)?._level, Pets.GetData(2)?._level, game.Count(Herbs)));
        // Pressing the second place and then the card puts pet 1 there; 0 stands for an empty
        // place.
        Assert.Equal([0, 1, 0, 0], Team(1));
    }

    [Fact]
    public void Levelling_all_takes_the_gold_that_its_button_names()
    {
        using var game = new HeadlessGame();
        CollectionSamples.Open(game, Filter.Pet);
        var before = game.Count(Gold);
        // Planned before the press, because afterwards the plan would be a different one.
        var price = Pets.PlanAllLevelUps().Price[Gold];
        Assert.Equal(Texts.Count(price), game.Text("LevelUpAll/Price/First/Count"));

        game.Press("LevelUpAll");

        Assert.Equal(before - price, game.Count(Gold));
        Assert.Equal(Texts.Count(game.Count(Gold)), game.Text("Collection/MoneyPosition"));
    }

    /// <summary>
    /// All cases start from 1, 2, 0, 0. A filled place is emptied by a press, a pet already in the
    /// team moves to the chosen place, a pet that is not owned changes nothing, and a place given
    /// to pet 1 through its detail swaps it with pet 2.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 0, 0, 0 }, "PetPosition/2")]
    [InlineData(new[] { 0, 2, 1, 0 }, "PetPosition/3", "Grid/1/Card/Prefab_PetCard")]
    [InlineData(new[] { 1, 2, 0, 0 }, "PetPosition/3", "Grid/6/Card/Prefab_PetCard")]
    [InlineData(new[] { 1, 2, 0, 0 }, "PetPosition/3", "PetPosition/1")]
    [InlineData(new[] { 2, 1, 0, 0 }, "Grid/1/Card/Prefab_PetCard", "EquipBtn", "Places/PetPosition/2")]
    public void Presses_empty_fill_and_swap_places(int[] team, params string[] presses)
    {
        using var game = WithTeam();

        CollectionSamples.Open(game, Filter.Pet, presses);

        // No half-finished choice of a place and no waiting popup may be left behind by the
        // presses.
        Assert.False(game.Shows("ChangeReady") || game.IsOpen<PopupWait>());
        game.LogInAgain();
        Assert.Equal(team, Team(1));
    }

    [Fact]
    public void A_dot_leads_to_the_empty_places_while_a_pet_could_take_one()
    {
        using var game = WithTeam();
        CollectionSamples.Open(game, Filter.Relic);
        Assert.True(game.Shows("Filter/Pet/Off/New"));

        game.Press("Filter/Pet/Button");
        Assert.True(game.Shows("PetPosition/3/Empty/New"));
        game.Press("PetPosition/3", Card(3));
        // Three pets are owned and all are placed now, so the fourth place is empty but nobody
        // could fill it.
        Assert.False(game.Shows("PetPosition/4/Empty/New"));

        game.Press("Filter/Relic/Button");
        Assert.False(game.Shows("Filter/Pet/Off/New"));
    }

    [Fact]
    public void The_tabs_dot_goes_with_a_look_at_the_new_pet()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.SetPets(1, 1, 1, 1, 1);
            // The team is full, so the dot cannot come from an empty place and must come from the
            // new pet alone.
            call.SetPetTeam(1, 2, 3, 4);
        });
        Pets.AddNew(Pets.GetData(5));
        CollectionSamples.Open(game, Filter.Pet);
        Assert.True(game.Shows("Filter/Pet/On/New"));

        game.Press(Card(5));
        Assert.False(game.Shows("Filter/Pet/On/New"));
    }

    [Fact]
    public void Another_team_is_filled_from_the_detail_and_used_only_once_it_is_chosen()
    {
        using var game = WithTeam();

        CollectionSamples.Open(game, Filter.Pet, Card(3), "EquipBtn", "Places/Presets/SlotSelectLeft", "Places/PetPosition/4");
        // Pet 3 went into another preset while the first is still in use, so the team that fights
        // is unchanged.
        Assert.Equal([1, 2], Pets.GetTeam().Select(pet => pet._designId));
        game.Press("Collection_PetDetailInfo/Close", "PetEquipt/Presets/SlotSelectLeft");

        game.LogInAgain();
        Assert.Equal([3], Pets.GetTeam().Select(pet => pet._designId));
    }

    [Fact]
    public void A_pet_that_was_summoned_again_pays_a_level_which_counts_on_the_field_at_once()
    {
        const int wobble = 3101;
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetPets(1);
            call.SetPetTeam(1);
            call.Purse.Set(Herbs, 0);
            // With no herbs, this single item is what pays for the level; the second press below
            // then has nothing to spend.
            call.Purse.Set(wobble, 1);
        });
        CollectionSamples.Open(game, Filter.Pet, Card(1), "LvUpBtn", "LvUp");
        Assert.Equal((2, 0), (Pets.GetData(1)!._level, game.Count(wobble)));
        var onField = game.App.Root.AllBelow<BattleObjectHero>(activeOnly: true).Single(unit => unit._petSummonData is not null);
        // The unit that already stands on the field must carry the new level, without being
        // summoned again.
        Assert.Equal(2, onField._petSummonData!._petLevel);

        game.Press("LvUp");
        Assert.Equal(2, Pets.GetData(1)!._level);
    }

    [Fact]
    public void One_level_is_bought_for_an_owned_pet_only()
    {
        using var game = WithTeam();

        CollectionSamples.Open(game, Filter.Pet, Card(3), "LvUpBtn", "LvUp");
        Assert.StartsWith("Lv. 2", game.Text("Collection_PetDetailInfo/Name"));
        // Moves on from pet 3 to the next one, which the player does not own. The press is
        // answered with a toast, and the count stays at the one request made for pet 3.
        game.Press("Collection_PetLvUp/Right", "LvUp");

        Assert.Equal([Texts.Get(CannotLevelText)], game.Toasts);
        Assert.Equal((1, false), (game.Network.Count<WWWLevelUpPet>(), game.IsOpen<PopupCollection_PetLvUpAll>()));
    }

    [Theory]
    [InlineData(1, "150%")]
    [InlineData(5, "190%")]
    public void The_skill_is_described_at_the_level_of_the_pet(int level, string damage)
    {
        const int Boo = 5;
        // Levels are given in the order of the pet ids, so the fifth argument is the level of pet
        // 5.
        using var game = new HeadlessGame(prepare: call => call.SetPets(1, 1, 1, 1, level));

        CollectionSamples.Open(game, Filter.Pet, Card(Boo));

        Assert.Contains(damage, game.Text("Collection_PetDetailInfo/Description"));
    }

    [Fact]
    public void The_synergy_list_marks_what_the_team_in_use_meets()
    {
        using var game = new HeadlessGame(prepare: call =>
        {
            call.SetPets(1, 1, 1, 1);
            call.SetPetTeam(1, 2, 4);
        });
        CollectionSamples.Open(game, Filter.Pet, "InfoBtn");
        // Pets 1, 2 and 4 together meet this synergy; with the second place emptied, 1 and 4 meet
        // none.
        Assert.Equal(["Garden party"], ActiveSynergies());

        game.Press("Collection_PetSynergeInfo/Close", "PetPosition/2", "InfoBtn");
        Assert.Empty(ActiveSynergies());

        IEnumerable<string> ActiveSynergies() => game.Popup<PopupCollection_PetSynergeInfo>().Node.Require<RowList>("List").Rows
            .Where(row => row.Require("State/On").ActiveSelf)
            .Select(row => row.Require<UILabel>("NameLabel").Text);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(6, 0)]
    public void Only_an_owned_pet_shows_bonuses_in_force(int petId, int inForce)
    {
        // Pet 1 is owned at level 1 and has one bonus switched on; pet 6 is not owned and lists
        // its rows with all of them off.
        using var game = WithTeam();

        CollectionSamples.Open(game, Filter.Pet, Card(petId));

        var bonuses = game.Popup<PopupCollection_PetDetailInfo>().Node.Require<RowList>("HaveEffects").Rows;
        Assert.Equal(inForce, bonuses.Count(row => row.Require("On").ActiveSelf));
    }

    /// <summary>
    /// Gives pets 1 to 3 at level 1 and places the first two, which leaves pet 3 and two places
    /// free for the tests.
    /// </summary>
    private static HeadlessGame WithTeam() => new(prepare: call =>
    {
        call.SetPets(1, 1, 1);
        call.SetPetTeam(1, 2);
    });

    private static string Card(int petId) => $"Grid/{petId}/Card/Prefab_PetCard";

    /// <summary>
    /// Reads the first EQUIP_COUNT_PET entries of a preset, with 0 for an empty place. The presets
    /// count from 1.
    /// </summary>
    private static IEnumerable<int> Team(int slot) =>
        EquipManager.Instance.GetEquipSlot(Equip.eType.Pet, slot)._equips.Take(EquipManager.EQUIP_COUNT_PET).Select(id => (int)id);

    /// <summary>
    /// The row of a level holds the price of reaching it, so FoodFor(2) pays the step from 1 to 2.
    /// A level without a row throws.
    /// </summary>
    private static long FoodFor(int level) => Call.Table<DesignPetLevel>()._data.First(row => row.level == level)._needItem[Herbs];
}
