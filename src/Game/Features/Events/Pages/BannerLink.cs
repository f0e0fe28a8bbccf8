/*
 * Turns a banner's link, whose type and value both arrive as text, into a jump to a popup, a shop
 * tab, a notice or the community. Follow parses both parts and picks the case by the pair. Cases
 * that ask for a number don't match when the value is not one, and the link then does nothing.
 * IsCommunity reads the type in the same way, so a caller can ask before it follows.
 */
using Link = Brimoth.EventBanner.Data.buttonData;
using LinkType = Brimoth.EventBanner.Data.linkType;

namespace Brimoth;

/// <summary>The places to which a banner may lead.</summary>
public static class BannerLink
{
    /// <summary>The only screens that the server may name, without their prefix.</summary>
    private static readonly Dictionary<string, Action> Screens = new()
    {
        ["Achievement"] = () => PopupManager.Open<PopupAchievement>().InitPopup(),
        ["Mail"] = () => PopupManager.Open<PopupMail>().InitPopup(),
        ["Shop"] = () => PopupManager.Open<PopupShop>().InitPopup(),
    };

    public static bool IsCommunity(Link link) => TypeOf(link) is LinkType.open_naverLounge or LinkType.open_naverLoungeBoard;

    /// <summary>A link that can't be read leads nowhere.</summary>
    public static void Follow(Link link)
    {
        // "12" gives 12 and "Shop" gives null. The popup and notice cases ignore the number and
        // use the text itself, so a null does not stop them.
        int? number = int.TryParse(link._linkValue, out var parsed) ? parsed : null;
        switch (TypeOf(link), number)
        {
            case (LinkType.open_popup, _):
                OpenScreen(link);
                break;
            case (LinkType.open_shopPopup, { } buttonId):
                PopupManager.Open<PopupShopPopup>().InitPopup(TableManager.Require<DesignShopPopupButton>().Require(buttonId));
                break;
            case (LinkType.open_shopCategory, { } group):
                OpenShop(group);
                break;
            case (LinkType.open_brnotice, _):
                BRNotice.Show(link._linkValue);
                break;
            case (LinkType.open_naverLounge, { } feedId):
                Community(nameof(NaverGameManager.GoFeed), link).GoFeed(feedId);
                break;
            case (LinkType.open_naverLoungeBoard, { } boardId):
                Community(nameof(NaverGameManager.GoBoard), link).GoBoard(boardId);
                break;
        }
    }

    /// <summary>
    /// Text that is not a number becomes none. A number without an enum name is cast all the same,
    /// and then matches no case in Follow.
    /// </summary>
    private static LinkType TypeOf(Link link) => int.TryParse(link._linkType, out var type) ? (LinkType)type : LinkType.none;

    private static void OpenScreen(Link link)
    {
        // The lookup is exact, case included: "Shop" opens the shop, while "shop" is only logged.
        if (Screens.TryGetValue(link._linkValue, out var open))
        {
            open();
        }
        else
        {
            Log.Normal($"null == popupType, bttunData._linktype : {link._linkType}, bttunData._linkValue : {link._linkValue}");
        }
    }

    private static void OpenShop(int categoryGroup)
    {
        var shop = PopupManager.Open<PopupShop>();
        shop.InitPopup();
        shop.InvokeTab(categoryGroup);
        // The hub closes last, after the shop has been opened on the wanted tab. Without an open
        // hub there is nothing to close.
        PopupManager.Find<PopupEvent>()?.Close();
    }

    /// <summary>
    /// Logs the manager's state before the call that follows, then hands the manager back so that
    /// the caller can chain that call.
    /// </summary>
    private static NaverGameManager Community(string operation, Link link)
    {
        var community = NaverGameManager.Instance;
        Log.Warning($"NaverGameManager.{operation} Prev EventViewBanner.{TypeOf(link)} - {community.currentState}");
        return community;
    }
}
