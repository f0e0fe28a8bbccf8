namespace Brimoth;

/// <summary>The short offers that are running, each with its countdown.</summary>
public sealed class PopupShopNowOnly : PopupShopCards, IShopScreen
{
    /// <summary>Taken at the opening: an offer that is bought stays, as sold out.</summary>
    private List<InstantShop> _shopList = [];

    public void InitPopup()
    {
        _shopList = Global.Instance._instantShopInventory.GetShopList();
        ShowOffers(_shopList);
        Node.Require<CurrencyBar>("MoneyPosition")
            .Show(_shopList.Select(static offer => offer.GetDesignShop()?._sellType ?? 0).Where(static sellType => sellType > 0));
    }

    public void UpdateUI(bool Init)
    {
        GlobalMenu.Instance?.UpdateShopNowOnly();
        ShowOffers(_shopList);
    }

    public void DropEndedOffers()
    {
        GlobalMenu.Instance?.UpdateShopNowOnly();
        InitPopup();
        if (_shopList.Count == 0)
        {
            Close();
        }
    }
}
