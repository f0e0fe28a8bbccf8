namespace Brimoth;

/// <summary>The wide card of the offer popup. Its button buys one at once.</summary>
public sealed class ShopProductCard : Component
{
    /// <summary>The end is counted down from so many whole hours on.</summary>
    private const int CountdownHours = 48;

    private DesignShop.Data _designShop = null!;
    private BuyBtnComponent _btnComp = null!;

    /// <param name="index">Of the product among those of the offer.</param>
    public void Init(DesignShopProductPopup.Data offer, int index)
    {
        _designShop = TableManager.Require<DesignShop>().Require(offer.shopId[index]);
        Node.Name = $"{offer.id}";
        Node.SetTexture("ImgBG", offer._background[Math.Min(index, offer._background.Count - 1)]);
        Node.SetText("TitleLabel", _designShop.GetShopItemName());
        Node.SetIcon("Image", _designShop.GetPicture());
        if (Node.SetActive("RemainTime", (offer._endDate - Util.GetCurrentTime()).TotalHours < CountdownHours + 1))
        {
            UpdateTimeLabel.Add(Node.Require("RemainTime/TimeLabel"), offer._endDate, UpdateTimeLabel.eType.InstantShopTime);
        }

        if (Node.SetActive("ItemList", offer.showItemList))
        {
            Node.Require<RewardRow>("ItemList").ShowGoods(_designShop);
        }

        _btnComp = Node.Require<BuyBtnComponent>("BuyBtn");
        _btnComp.Init(_designShop);
        Node.OnClick("BuyBtn", Select);
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (Node.SetActive("", ShopManager.Instance.IsOfferable(_designShop)))
        {
            _btnComp.UpdateUI();
        }
    }

    private void Select()
    {
        if (!ShopScreens.ReportEndedBonus(_designShop))
        {
            _btnComp.Buyer.Buy(1, null);
        }
    }
}
