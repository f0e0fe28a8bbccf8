/*
 * Lists states of the item popups: the random box, the item details in three modes, the bag and
 * the choice box. Most open directly with an item made on the spot by Make, while the bag is
 * reached through the menu and then filtered by a tab. Item ids come from shared constants or, for
 * the hero piece, from the design table.
 */
namespace Brimoth.Harness;

public sealed class ItemPopupSamples : IScreenSamples
{
    private const int RandomBoxGroup = 3;

    public IEnumerable<Sample> All =>
    [
        Sample.Open<PopupRandomReward>("Rolling", OpenBox) with { Unchecked = ["RewardList"] },
        Sample.Open<PopupRandomReward>("Stopped", OpenBox) with { Then = game => game.Wait(4), Unchecked = ["RewardList"] },
        Sample.Open<PopupItemInfoNormal>("Drop", popup => popup.InitPopupNormal(Make(Herbs))),
        Sample.Open<PopupItemInfoNormal>("Expiring", popup => popup.InitPopupNormal(Make(FestivalLantern))),
        Sample.Open<PopupItemInfoNormal>("Book", popup => popup.InitPopupNormal(Make(FirstBook))),
        Sample.Open<PopupItemInfoNormal>("Everywhere", popup => popup.InitPopupNormal(Make(Cloth))),
        Sample.Open<PopupItemInfoNormal>("Enchant", popup => popup.InitPopupSelect(Make(Herbs + 1))),
        Sample.Open<PopupItemInfoNormal>("Summon", popup => popup.InitPopupSummon(Make(LastHeroPiece()))) with { Account = SampleAccount.New },
        Sample.Reach<PopupItemBag>("", OpenBag),
        Sample.Reach<PopupItemBag>("Currency", OpenBag) with { Then = game => game.Press("Filter/Currency/Button") },
        Sample.Reach<PopupItemBag>("Friends", OpenBag) with { Then = game => game.Press("Filter/Friends/Button") },
        Sample.Reach<PopupItemBag>("Empty", OpenBag) with { Account = SampleAccount.New, Then = game => game.Press("Filter/Books/Button") },
        Sample.Open<PopupItemSelect>("", popup => popup.InitPopup(new Storage { _itemId = BoxOfBooks, _count = 1 }, null)),
    ];

    private static void OpenBag(HeadlessGame game) => game.Press("TopMenu/Menu", "MenuList/Grid/Bag");

    /// <summary>
    /// Used by Rolling and Stopped alike; the latter only adds four seconds of waiting, enough for
    /// the reels to be seen at rest.
    /// </summary>
    private static void OpenBox(PopupRandomReward popup) => popup.InitPopup(RandomBoxGroup, new ItemReward(Gems, 300));

    /// <summary>
    /// Builds a stack of three. GetItem can return null as far as the compiler knows, so the id
    /// passed in must be one that yields an item.
    /// </summary>
    private static Item Make(int itemId) => new ItemReward(itemId, 3).GetItem()!;

    /// <summary>
    /// Takes the last summoning item in table order, not the one with the highest id. Last throws
    /// if the table has none.
    /// </summary>
    private static int LastHeroPiece() =>
        TableManager.Require<DesignItem>()._data.Last(row => row._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon)._id;
}
