/*
 * Drives the enchant popup of the current hero, in which six slots are filled with items before
 * the enchant can be made. Open shows the popup directly, after an optional change to the account,
 * and Slot gives the path of a slot's card. The arrows move the view between levels, but only the
 * hero's next one can be worked on.
 */
namespace Brimoth.Game.Tests;

public sealed class HeroEnchantTests
{
    private const int FirstItem = 211;
    private const int NoSuchLevelText = 46082;
    private const int FillSlotsText = 46083;
    private const int PassedText = 46084;
    private const int NotReachedText = 46085;
    private const string Enchant = "CharacterEnchant/Enchant";

    [Fact]
    public void Six_items_fill_the_slots_and_the_level_rises()
    {
        using var game = Open();
        // Counted before anything is spent, for the comparison with the table's price at the end.
        var owned = game.Count(FirstItem);
        game.Press(Enchant);
        for (var slot = 1; slot <= 6; slot++)
        {
            // The second press hits a slot that is already filled, which must not open the item's
            // info again.
            game.Press(Slot(slot), "Select", Slot(slot));
            Assert.False(game.IsOpen<PopupItemInfoNormal>());
        }

        game.Press(Enchant);

        // After the first enchant the popup moves on to the second, so it promises +2 with all
        // slots empty. The single toast comes from the press made before any slot was filled.
        Assert.True(game.IsOpen<PopupFxCharacterEnchant>());
        Assert.Equal(("+2", "0 / 6"), (game.Text("EnchantInfo/Level/AfterLevel"), game.Text("Condition_Num")));
        Assert.Equal([Texts.Get(FillSlotsText)], game.Toasts);
        game.LogInAgain();
        var price = TableManager.Require<DesignCharacterEnchant>().GetData(1)!.GetPrice(1);
        Assert.Equal((1, FirstItem, owned - price.Value), (HeroBanner.GetHero()._enchantLevel, price.Key, game.Count(FirstItem)));
    }

    /// <summary>
    /// A hero at level 1 starts on the view of level 2. The first left leads to level 1, already
    /// passed, and the second finds no level below it. Two rights then lead to level 3, which is
    /// not reached yet. Back on level 2 the slot opens its info, but with no item owned there is
    /// nothing to select.
    /// </summary>
    [Fact]
    public void Other_levels_and_missing_items_can_only_be_looked_at()
    {
        using var game = Open(call =>
        {
            call.Account.Get<GetCharactersAck>()._chars.ForEach(hero => hero._enchantLevel = 1);
            call.Purse.Set(FirstItem, 0);
        });

        game.Press("LeftButton", "LeftButton", Enchant);
        Assert.Equal("6 / 6", game.Text("Condition_Num"));
        game.Press("RightButton", "RightButton", Enchant, Slot(2));
        Assert.True(game.Shows("EnchantInfo/Lock"));
        Assert.False(game.IsOpen<PopupItemInfoNormal>());
        Assert.Equal([Texts.Get(NoSuchLevelText), Texts.Get(PassedText), Texts.Get(NotReachedText)], game.Toasts);

        game.Press("LeftButton", Slot(1));
        Assert.True(game.IsOpen<PopupItemInfoNormal>());
        Assert.False(game.Shows("SelectBtn"));
    }

    /// <summary>
    /// The view past the last enchant has no level to promise; one step left there is one again.
    /// </summary>
    [Fact]
    public void After_the_last_enchant_no_further_one_is_promised()
    {
        using var game = Open(static call => call.EnchantFully());
        Assert.False(game.Shows("Level/AfterLevel"));
        game.Press("CharacterEnchant/Enchant");
        game.Press("LeftButton");
        Assert.True(game.Shows("Level/AfterLevel"));
    }

    private static string Slot(int slot) => $"Grid/{slot}/ItemPotion/Prefab_ItemCard";

    private static HeadlessGame Open(Action<GameServer.Call>? prepare = null)
    {
        var game = new HeadlessGame(prepare: prepare);
        game.Open<PopupCharacterEnchant>(popup => popup.InitPopup(HeroBanner.GetHero()));
        return game;
    }
}
