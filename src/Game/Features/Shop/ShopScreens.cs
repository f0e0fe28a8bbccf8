namespace Brimoth;

/// <summary>Operations on all open shop screens.</summary>
public static class ShopScreens
{
    private const int BonusEndedText = 55767;

    private static IEnumerable<PopupBase?> Details =>
        [PopupManager.Find<PopupShopDetail>(), PopupManager.Find<PopupShopDetail_Package>(), PopupManager.Find<PopupShopDetailBig>()];

    private static IEnumerable<PopupBase?> Lists =>
    [
        PopupManager.Find<PopupShop7dPopup>(),
        PopupManager.Find<PopupShop>(),
        PopupManager.Find<PopupShopPopup>(),
        PopupManager.Find<PopupShopNeedProduct>(),
        PopupManager.Find<PopupShopNowOnly>(),
    ];

    /// <summary>The tab in which the player is buying; 0 for none.</summary>
    public static int GetCategoryGroup() =>
        (PopupManager.Find<PopupShopPopup>()?.GetDesignShopCategory() ?? PopupManager.Find<PopupShop>()?.GetDesignShopCategory())?._group ?? 0;

    /// <inheritdoc cref="IShopScreen.UpdateUI"/>
    public static void UpdateUI(bool Init)
    {
        foreach (var screen in Lists.OfType<IShopScreen>())
        {
            screen.UpdateUI(Init);
        }
    }

    public static void CloseDetails() => Close(Details);

    /// <summary>The server no longer sells what they show.</summary>
    public static void CloseOutdated()
    {
        PopupManager.Find<PopupEvent>()?.Close();
        Close(Details.Concat(Lists));
        PopupShopProductPopup.Refresh();
    }

    /// <summary>True when the bonus shown for the product has ended: the player is told, and the screens are refreshed.</summary>
    public static bool ReportEndedBonus(DesignShop.Data product)
    {
        if (!ShopManager.Instance.CheckBuyActivePurchaseAdditionalEvent(product))
        {
            return false;
        }

        MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, BonusEndedText, static (box, _) =>
        {
            MsgBox.Instance.Close(box);
            CloseDetails();
            ShopManager.Instance.InitActivePurchaseAdditionalEvent();
            UpdateUI(Init: true);
            PopupShopProductPopup.Refresh();
        });
        return true;
    }

    private static void Close(IEnumerable<PopupBase?> screens)
    {
        foreach (var screen in screens)
        {
            screen?.Close();
        }
    }
}
