/*
 * Presses filter and card buttons in a headless game and compares the hero list and the item list
 * with what they should then show. The hero test reads the sorted view after each press, the item
 * test the selection, the check marks and the toasts. Both build their own game and page, so no
 * selection carries over.
 */
namespace Brimoth.Game.Tests;

public sealed class CardListTests
{
    private const int SelectionFullText = 46005;

    [Fact]
    public void Heroes_sort_behind_the_target_and_a_change_of_mode_drops_the_filter()
    {
        using var game = new HeadlessGame();
        var heroes = Global.Instance._inventory._char.GetList();
        var list = CharacterList.Add(CardListSamples.AddPage(), null, heroes[2]._idx, isShowSelect: false, isInfoBtn: false);
        game.Press("Name/Off/Button");
        var names = heroes.Where(hero => hero != heroes[2]).Select(hero => hero.GetName()).Order(StringComparer.Ordinal);
        // The target given to the list leads, and the others follow in ordinal order of their
        // names.
        Assert.Equal([heroes[2].GetName(), .. names], list.Sort.ViewList.Select(hero => hero.GetName()));

        game.Press("Fire/Button");
        Assert.Equal(heroes.Count(hero => hero.GetAttribute() == 1), list.Sort.ViewList.Count);
        game.Press("FilterChange");
        Assert.Equal(heroes.Count, list.Sort.ViewList.Count);
        game.Press("Brightfen/Button");
        Assert.Equal(heroes.Count(hero => hero.GetNation() == 2), list.Sort.ViewList.Count);
    }

    [Fact]
    public void A_full_selection_refuses_one_more_and_a_second_tap_deselects()
    {
        using var game = new HeadlessGame();
        var taps = 0;
        var list = ItemList.Add(CardListSamples.AddPage(), (_, _) => taps++);
        game.Settle();
        list.ChangeSelectCount(2);
        var cards = list.Node.AllBelow<ItemCard>(activeOnly: true);
        // With a limit of two, cards 0 and 1 fill it, card 2 is refused, and the second tap on 0
        // frees it, so that card 1 alone is left.
        foreach (var index in (int[])[0, 1, 2, 0])
        {
            game.Press(cards[index].Node);
        }

        Assert.Equal([cards[1].GetData()], list.GetSelectList().Values);
        Assert.Equal([cards[1]], cards.Where(card => card.Node.Require("On/Check").ActiveSelf));
        // The callback hears the refused tap too, hence four.
        Assert.Equal((4, Texts.Get(SelectionFullText)), (taps, Assert.Single(game.Toasts)));
    }
}
