/*
 * Learns characteristics through the tree on the character page and checks that the tree has a
 * card for each row of the table. Nodes are found by paths made from their ids.
 */
namespace Brimoth.Game.Tests;

public sealed class CharacteristicTabTests
{
    private const int Root = 1;
    private const int Branch = 2;
    private const string Detail = "Character_CharacteristicDetailInfo";

    [Fact]
    public void The_first_node_is_learned_and_its_third_level_opens_the_next()
    {
        using var game = new HeadlessGame();
        var (dust, health) = (game.Count(TraitPoints), HeroBanner.GetHero().GetHp());
        // The branch is tried before its root has any level: the condition is shown and no request
        // leaves the client.
        game.Press("Menu/Character", "Filter/Characteristic/Button", $"{Branch}/{Branch}", "LearnBtn");
        Assert.Equal("Early riser level 3+", game.Text("LvCondition"));
        Assert.Equal(0, game.Network.Count<WWWLevelUpCharacteristic>());

        game.Press($"{Detail}/Close", $"{Root}/{Root}");
        // Read before learning, while the button still shows the first price. Although the request
        // is repeated, the points must drop by this price once.
        var price = long.Parse(game.Text("LearnBtn/Price"));
        game.Network.Repeat<WWWLevelUpCharacteristic>();
        game.Press("LearnBtn");
        Assert.Equal(("Lv. 1", dust - price), (game.Text("CharacteristicInfo/LV"), game.Count(TraitPoints)));
        Assert.True(HeroBanner.GetHero().GetHp() > health);

        // Learning gave level 1, so two more presses reach the level 3 that the branch asks for.
        game.Press("LvUpBtn", "LvUpBtn", $"{Detail}/Close");
        Assert.True(game.Shows($"{Branch}/Caption/New"));
        game.Press($"{Branch}/{Branch}", "LearnBtn");

        game.LogInAgain();
        var owned = CharacteristicManager.Instance;
        Assert.Equal((3, 1), (owned.GetCharacteristicLevel(Root), owned.GetCharacteristicLevel(Branch)));
    }

    [Fact]
    public void Every_characteristic_has_a_place_in_the_tree()
    {
        using var game = new HeadlessGame();
        game.Press("Menu/Character", "Filter/Characteristic/Button");

        // Compares in order, so a missing, doubled or misplaced card fails as well.
        Assert.Equal(
            TableManager.Require<DesignCharacteristic>()._data,
            game.Find("CharacteristicRoot").AllBelow<CharacteristicCard>().Select(card => card.Row));
    }
}
