/*
 * Sells items through the confirm window and checks the proceeds, the batches, the remembered mode
 * and the wait for the server. Open hands the window its lines of item id and count together with
 * a sell type. GrowSkills prepares an account whose skills need no more books, which gives the
 * mode for all something to sell.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;
using SellType = Brimoth.PopupItemSellConfirm.SellType;

namespace Brimoth.Game.Tests;

public sealed class ItemSaleTests
{
    private const int SoldText = 46142;

    [Fact]
    public void The_lines_are_sold_once_for_the_sum_that_was_shown()
    {
        using var game = new HeadlessGame();
        var (cloth, teeth) = (game.Count(Cloth), game.Count(WolfsTooth));
        // Proceeds are paid in cloth, as the check after the sale shows.
        var proceeds = (3 * PriceOf(WolfsTooth)) + (2 * PriceOf(DragonScale));
        Open(game, new() { [WolfsTooth] = 3, [DragonScale] = 2 });
        Assert.Equal($"{proceeds}", game.Text("ItemSellConfirm/MoneyPosition"));

        // A repeated request must not pay twice.
        game.Network.Repeat<WWWSellItem>();
        game.Press("OK");

        Assert.Equal((cloth + proceeds, teeth - 3), (game.Count(Cloth), game.Count(WolfsTooth)));
        Assert.Equal([Texts.Get(SoldText)], game.Toasts);
        Assert.False(game.IsOpen<PopupItemSellConfirm>());
    }

    [Fact]
    public void A_long_list_shows_fifty_cards_and_goes_in_batches_of_a_hundred()
    {
        using var game = new HeadlessGame();
        // The account need not own these 130 items, since the answers to both requests are laid
        // ready below.
        var popup = Open(game, TableManager.Require<DesignItem>()._data.Take(130).ToDictionary(item => item._id, _ => 1L));
        Assert.Equal(50, popup.Node.AllBelow<ItemCard>().Count);

        game.Network.Reply<WWWSellItem>(Sold());
        game.Network.Reply<WWWSellItem>(Sold());
        game.Press("OK");

        // 130 lines make one request of 100 and one of 30, but just one toast.
        Assert.Equal([100, 30], game.Network.Sent<SellItemReq>().Select(req => req._items.Count));
        Assert.Single(game.Toasts);

        static SellItemAck Sold() => new() { _result = WWWData.STATE.STATE_SUCCESS, _User = Global.Instance._User };
    }

    [Fact]
    public void The_mode_is_remembered_and_sells_what_all_full_grown_things_have_left()
    {
        using var game = new HeadlessGame(prepare: GrowSkills);
        // Read before the sale, which empties this list.
        var spare = SkillManager.Instance.GetSellList(Category.Active).Keys;
        var herbs = game.Count(Herbs);
        Open(game, new() { [Herbs] = 3 }, SellType.Skill_Active);
        // Switches the mode and closes without selling; the next window must open in the mode for
        // all.
        game.Press("FunctionChange/One", "ItemSellConfirm/Close");

        Open(game, new() { [Herbs] = 3 }, SellType.Skill_Active);
        Assert.True(game.Shows("FunctionChange/All"));
        game.Press("OK");

        // Without this, the check below would pass on an empty list.
        Assert.NotEmpty(spare);
        Assert.All(spare, itemId => Assert.Equal(0, game.Count(itemId)));
        // In the mode for all, the lines handed in are not what is sold.
        Assert.Equal(herbs, game.Count(Herbs));
    }

    [Fact]
    public void Nothing_can_be_pressed_while_it_waits_and_a_refusal_ends_the_wait()
    {
        using var game = new HeadlessGame();
        var herbs = game.Count(Herbs);
        // One more than is owned, so the server refuses.
        Open(game, new() { [Herbs] = herbs + 1 });

        game.Network.Delay<WWWSellItem>(seconds: 3);
        game.Tap("OK");
        game.Driver.Press(Engine.Key.Escape);
        // Two of the three seconds have passed, so the answer is still on its way and the Escape
        // key must have done nothing.
        game.Wait(2);
        Assert.True(game.IsOpen<PopupItemSellConfirm>());
        Assert.True(game.Shows("Prefab_Indicator"));

        game.Settle();
        Assert.NotNull(game.Box);
        Assert.False(game.IsOpen<PopupItemSellConfirm>());
        Assert.Equal(herbs, game.Count(Herbs));
    }

    private static PopupItemSellConfirm Open(HeadlessGame game, Dictionary<int, long> lines, SellType type = SellType.Relic) =>
        game.Open<PopupItemSellConfirm>(popup => popup.InitPopup(lines, type));

    private static long PriceOf(int itemId) => TableManager.Require<DesignItem>().Require(itemId)._sellItemValue;

    /// <summary>All to their last fame, with two books of each to spare.</summary>
    private static void GrowSkills(Call call)
    {
        foreach (var skill in Call.Table<DesignCharacterSkill>().GetList(Category.Active)!)
        {
            call.SetSkill(skill._skillId, level: 42, fame: 5);
            call.Purse.Set(skill._needItem.GetAt(0).Key, 2);
        }
    }
}
