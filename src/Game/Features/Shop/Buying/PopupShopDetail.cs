/*
 * Shows a product's picture, description, goods and price, with a slider for the count where
 * several can be bought. InitPopup must run first, since it stores the product and the purchase
 * delegate that the other methods use. The slider reports to SetBuyCount, which keeps the count
 * and redraws through UpdateUI. The Buy button passes that count to the delegate and closes the
 * window only if it returns true. Derived windows can replace UpdateUI and still use UpdatePrice.
 */
using BuyType = Brimoth.DesignShop.Data.BuyType;

namespace Brimoth;

/// <summary>A product before it is bought: what it is, what it gives, how many and at what price.</summary>
public class PopupShopDetail : PopupBase
{
    /// <summary>The size of the goods' cards where no slider for the count takes part of the space.</summary>
    private const int LargeCardSize = 152;

    private BuyDelegate _del = null!;
    /// <summary>
    /// Stays 1 where no slider is shown.
    /// </summary>
    private int _buyCount = 1;

    /// <summary>True when the purchase goes ahead.</summary>
    public delegate bool BuyDelegate(int count, UIButton? button);

    protected DesignShop.Data _data { get; private set; } = null!;

    public void InitPopup(DesignShop.Data product, BuyDelegate buy)
    {
        (_data, _del) = (product, buy);
        Node.SetText("Name", product.GetShopItemName());
        Node.SetIcon("Image", product.GetPicture());
        Node.Require<CurrencyBar>("MoneyPosition").Show(product._sellType > 0 ? [product._sellType] : []);
        ProductViews.AddIdCopy(Node.Require("BuyInfo/Buy"), product);
        ShowDescription();
        if (Node.SetActive("InfoBtn", product._functionType == DesignShop.Data.FunctionType.RandomBox))
        {
            Node.OnClick("InfoBtn", () => PopupManager.Open<PopupShopGatchaProbability>().InitPopupRandomBox(product));
        }

        // The slider needs both a product paid with an item and a _multiple of at least 2;
        // advertisements and other ways to pay go one at a time.
        var hasSlider = Node.SetActive("Goods/CountSlider", product.GetBuyType() == BuyType.Item && product._multiple >= 2);
        if (!hasSlider)
        {
            // Set before UpdateUI, which shows the goods in this row.
            Node.Require<RewardRow>("Goods/ItemList")._cardSize = LargeCardSize;
        }

        // Draws the first state for a count of 1, which a window without a slider would otherwise
        // never get.
        UpdateUI();
        if (hasSlider)
        {
            Node.Require<CountSlider>("Goods/CountSlider").Init(GetValidMaxCount(), SetBuyCount, first: 1);
        }

        // Comes last, because the slider's visibility and the goods decide what the grid has to
        // arrange.
        Node.Require<UIGrid>("Goods").Reposition();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name is not ("Close" or "Buy"))
        {
            return false;
        }

        // A reported end of a bonus stops both closing and buying. Otherwise "Close" never reaches
        // the delegate, and a refused purchase leaves the window open for another try.
        if (!ShopScreens.ReportEndedBonus(_data) && (btn.Node.Name == "Close" || _del(_buyCount, btn)))
        {
            Close();
        }

        return true;
    }

    protected virtual void UpdateUI()
    {
        Node.Require<RewardRow>("Goods/ItemList").ShowGoods(_data, _buyCount);
        UpdatePrice();
    }

    protected void UpdatePrice()
    {
        var button = Node.Require<PriceButton>("BuyInfo/Buy");
        // The order matters: an ended sale, a product of no use and a sold-out one each replace
        // the price, whatever the way to pay.
        if (_data._endOfSale)
        {
            button.Caption = Texts.Get(ProductViews.OffSaleText);
            button.ShowOff();
        }
        else if (ShopManager.IsOfNoUse(_data))
        {
            button.ShowMax();
        }
        else if (ShopManager.Instance.IsSoldOut(_data))
        {
            button.ShowSoldOut();
        }
        else if (_data.GetBuyType() == BuyType.Ads)
        {
            button.Caption = RewardedAd.Caption;
            button.ShowPlain();
        }
        else
        {
            button.Show(_data._sellType, _data._sellType > 0 ? (long)_data._price * _buyCount : 0);
        }
    }

    /// <summary>At least one, so that the player who can't pay is told so by the purchase.</summary>
    private int GetValidMaxCount()
    {
        // The division rounds down: 250 owned at a price of 100 allow 2, and 40 owned give 0,
        // which the next line raises to 1. A price of 0 also gives 0 and therefore a maximum of 1.
        var affordable = _data._price > 0 ? Global.Instance._inventory.GetCount(_data._sellType) / _data._price : 0;
        return (int)Math.Max(1, Math.Min(affordable, ShopRules.GetMaxCount(_data, ShopManager.Instance)));
    }

    private void SetBuyCount(long count)
    {
        _buyCount = (int)count;
        UpdateUI();
    }

    private void ShowDescription()
    {
        Node.SetText("NormalInfo/Desc", _data.GetDescription(ShopManager.Instance));
        Node.SetActive("Warnings/WarningLabel1", _data.IsStorageWarningLabel());
        // The label is visible only if the notice has text; the grid is arranged afterwards to
        // close the gaps.
        Node.SetActive("Warnings/WarningLabel2", Node.SetText("Warnings/WarningLabel2", _data._refundNotice).Text.Length > 0);
        Node.Require<UIGrid>("Warnings").Reposition();
        // Applies only to a plain product with exactly one kind of item, and only if that item
        // summons a character. Packages and random boxes keep the description set above.
        if (_data is { _functionType: DesignShop.Data.FunctionType.None, _itemType: [var only] }
            && TableManager.Require<DesignItem>().Require(only) is { _useFunctionType: DesignItem.Data.UseFunctionType.Character_Summon } keepsake)
        {
            DescribeHero(keepsake);
        }
    }

    /// <summary>Enough keepsakes are the hero himself; of fewer the player learns how many he still needs.</summary>
    private void DescribeHero(DesignItem.Data keepsake)
    {
        var heroId = keepsake._useFunctionValue;
        // Index 0 is the amount of the single item that ShowDescription has matched.
        if (!HeroGrowth.IsWholeHero(keepsake, _data._itemValue[0]))
        {
            Node.SetText("NormalInfo/Desc", $"{_data.GetDescription(ShopManager.Instance)}\n{HeroGrowth.DescribeKeepsakes(heroId)}");
            return;
        }

        // The hero's panel takes the place of the normal description. The character built below
        // serves only for display, at level 1 and grade 1.
        Node.SetActive("NormalInfo", false);
        var info = Node.Require<CompCharacterInfo>("CharacterInfo");
        info.Show(true);
        info.Init();
        info.UpdateInfo(new Character { _designId = heroId, _level = 1, _grade = 1 });
    }
}
