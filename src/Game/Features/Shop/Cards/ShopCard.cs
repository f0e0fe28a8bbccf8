/*
 * Builds a product's card from a template and keeps it current. Add stores the product and offer
 * first, because InitUI reads them; InitUI sets the parts that stay and the buy button, which
 * UpdateUI then needs. UpdateUI renews what a purchase can change: button, new mark and shade.
 * OnUpdate matters only for products bought with ads, whose cooldown runs on by itself. A press
 * goes through Select, which may ask first, to BuyProcess, which hands over to the button's Buyer.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>One product in a list of the shop. It is named by the product's id, and a press anywhere on it starts the purchase.</summary>
public sealed class ShopCard : Component
{
    private const int StepText = 55741;
    private const int LowSkillBonusText = 55763;
    private const int MostGoods = 3;
    private const float GoodsWidth = 204;
    private const float GoodsGap = 10;

    private DesignShop.Data _data = null!;
    private BuyBtnComponent _btnComp = null!;
    private InstantShop? _InstantShop;
    private bool _isDailyShop;

    /// <summary>The cooldown that the label shows.</summary>
    private int _coolSeconds;

    /// <param name="offer">The short offer that sells the product.</param>
    /// <param name="isDailyShop">The card lies in the 7-day shop.</param>
    public static ShopCard Add(Node parent, DesignShop.Data product, InstantShop? offer = null, bool isDailyShop = false)
    {
        var card = parent.AddTemplate(ProductViews.Folder, "Prefab_ShopCard").Add<ShopCard>();
        (card._data, card._InstantShop, card._isDailyShop) = (product, offer, isDailyShop);
        card.InitUI();
        card.UpdateUI();
        return card;
    }

    public void UpdateUI()
    {
        _btnComp.UpdateUI();
        UpdateNew();
        Node.SetActive("Shade", ShopManager.Instance.IsSoldOut(_data));
    }

    protected override void OnUpdate()
    {
        if (_data.GetBuyType() == DesignShop.Data.BuyType.Ads)
        {
            UpdateAdsCoolTime();
        }
    }

    private void InitUI()
    {
        Node.Name = $"{_data._id}";
        // A hidden step still gets its card, only inactive; ShopForm leaves such cards out when it
        // sizes its background.
        Node.SetActive(!ShopManager.Instance.IsHiddenStep(_data));
        Node.SetText("Name", _data.GetShopItemName());
        _btnComp = Node.Require<BuyBtnComponent>("BuyBtn");
        _btnComp.Init(_data);
        ProductViews.AddIdCopy(Node.Require("Bg_Button"), _data);
        Node.OnClick("", Select);
        // Marks only steps still ahead: with step 2 current, the card of step 3 shows its number
        // and that of step 2 does not.
        if (Node.SetActive("Stepup", _data._step > ShopManager.Instance.GetCurrentStepData(_data)._step))
        {
            Node.SetText("Stepup", StepText, _data._step);
        }

        ShowPicture();
        ShowLabelIcons();
        ShowRemainTime();
    }

    private void ShowPicture()
    {
        if (!Node.SetActive("Image", _data._imageType == DesignShop.Data.ImageType.Atlas))
        {
            // The first item stands for the whole product, so _itemType must not be empty here.
            // The row of goods is not filled.
            ItemCard.Add(Node.Require("ItemCardPosition"), new ItemReward(_data._itemType[0], 0).GetItem(), baseTouch: false, isCondtion: false)
                .SetShopCard();
            return;
        }

        Node.SetIcon("Image", _data._sprite);
        Node.FillGrid("Goods", Node.Require("Prefab_Goods"), _data._itemType.Zip(_data._itemValue).Take(MostGoods), (node, goods) =>
        {
            // Where an event turns 100 into 200, the card shows 200 and the mark; an equal value
            // gets no mark.
            var count = ShopManager.Instance.ActivePurchaseAdditionalEventGetValue(goods.First, goods.Second, _data);
            node.SetAmount("", goods.First, count);
            node.SetActive("Doubled", count > goods.Second);
            node.LineUp(gap: 2);
        });
        var goods = Node.Require("Goods");
        // Shrinks a row that is too wide but never enlarges one: a width of 255 gives 204 / 255 =
        // 0.8, and a width of 102 would give 2 and is held at 1.
        goods.Scale = new Vector3(MathF.Min(1, GoodsWidth / goods.LineUp(GoodsGap)));
    }

    private void ShowLabelIcons()
    {
        // Either label may be null, which matches no icon.
        string?[] labels = [_data._label, ShopManager.Instance.GetAdditionalEvent(_data)?.eventLabel];
        var grid = Node.Require<UIGrid>("LabelIcon");
        foreach (var icon in grid.Node.Children)
        {
            icon.SetActive(labels.Contains(icon.Name, StringComparer.OrdinalIgnoreCase));
        }

        grid.Reposition();
    }

    private void ShowRemainTime()
    {
        // A category with a blind date must not give its end away, so neither the offer's end nor
        // the sale's is written.
        if (TableManager.Require<DesignShopCategory>().GetActiveCategoryGroupByShopId(_data._id, ShopManager.Instance) is { _blindDate: true })
        {
            return;
        }

        // The offer's own end goes before that of a sale. The sale's text is written once, when
        // the card is built.
        if (_InstantShop is { } offer)
        {
            Node.SetActive("RemainTime", true);
            UpdateTimeLabel.Add(Node.Require("RemainTime/TimeLabel"), offer._endTime, UpdateTimeLabel.eType.InstantShopTime);
        }
        else if (_data.GetActiveSpecificSaleDate() is { } sale)
        {
            var left = UpdateTimeLabel.GetString(UpdateTimeLabel.eType.Remain, sale._endDate - Util.GetCurrentTime());
            Node.SetActive("RemainTime", left.Length > 0);
            Node.SetText("RemainTime/TimeLabel", left);
        }
    }

    private void UpdateNew() => Node.SetActive("New", ShopManager.Instance.IsAvailableBuyNewMark(_data._id, _isDailyShop));

    private void UpdateAdsCoolTime()
    {
        var left = ShopManager.GetAdsCoolTime(_data);
        // Rounded up, so that 0.4 seconds left still count as 1 and the label does not vanish
        // early.
        var seconds = (int)Math.Ceiling(left.TotalSeconds);
        // Touches the nodes only when the whole second changes. The field starts at 0, so a card
        // without a cooldown changes nothing.
        if (seconds != _coolSeconds)
        {
            _coolSeconds = seconds;
            UpdateNew();
            Node.SetActive("CoolTime", seconds > 0 && !ShopManager.Instance.IsSoldOut(_data));
            Node.SetText("CoolTime/TimeLabel", Global.ConvertTimeStringShort(TimeSpan.FromSeconds(seconds)));
        }
    }

    private void Select()
    {
        if (ShopManager.Instance.IsBuySkillBonusLevel(_data))
        {
            BuyProcess();
        }
        else
        {
            MsgBox.Confirm(LowSkillBonusText, BuyProcess);
        }
    }

    private void BuyProcess()
    {
        // Checked at the last moment, since the offer can end while the card or the question is
        // open. Without an offer the comparison is null == false, which is false, and the purchase
        // goes on.
        if (_InstantShop?.IsActive(Util.GetCurrentTime()) == false)
        {
            InstanceMsg.AddMsg(Texts.OutOfDate);
            PopupManager.Find<PopupShopNowOnly>()?.DropEndedOffers();
        }
        else
        {
            _btnComp.Buyer.Select();
        }
    }
}
