/*
 * Shows the sale confirmation as first opened, after a press on its switch, and while the server's
 * answer is outstanding. All three open through Init, which offers the items that sell for cloth.
 */
using SellType = Brimoth.PopupItemSellConfirm.SellType;

namespace Brimoth.Harness;

public sealed class ItemSaleSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        Sample.Open<PopupItemSellConfirm>("One", Init),
        Sample.Open<PopupItemSellConfirm>("AllEmpty", Init) with { Then = game => game.Press("FunctionChange/One") },
        Sample.Open<PopupItemSellConfirm>("Waiting", Init) with { Then = SellSlowly },
    ];

    private static void Init(PopupItemSellConfirm popup) => popup.InitPopup(
        TableManager.Require<DesignItem>()._data
            .Where(item => item._sellItemType == Cloth)
            .Select(item => KeyValuePair.Create(item._id, AdvancedPlayer.OtherItems)),
        SellType.KeepMark);

    /// <summary>
    /// The delay must be set before OK is tapped. Half a second later, about four and a half of the
    /// five seconds remain, so the sale is still waiting.
    /// </summary>
    private static void SellSlowly(HeadlessGame game)
    {
        game.Network.Delay<WWWSellItem>(seconds: 5);
        game.Tap("OK");
        game.Wait(0.5f);
    }
}
