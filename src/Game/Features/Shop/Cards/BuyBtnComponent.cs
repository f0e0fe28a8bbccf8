/*
 * Draws the button of a product card and holds the BuyComponent that carries out its purchase.
 * Init must come before UpdateUI, since it stores the product. UpdateUI rebuilds the requirement
 * labels from GetLimits and then lets UpdatePrice choose one face for the button. Both rely on the
 * rules of BuyComponent, asked without messages, so drawing a card never shows the player a
 * refusal.
 */
using BuyType = Brimoth.DesignShop.Data.BuyType;
using LimitedType = Brimoth.DesignShop.Data.LimitedType;

namespace Brimoth;

/// <summary>The button of a product's card: its price or way to pay, its requirements, and whether it is sold out.</summary>
public sealed class BuyBtnComponent : Component
{
    private const int LevelsText = 55721;
    private const int BoughtEverText = 55716;
    private const int BoughtTodayText = 55717;
    private const int BoughtThisWeekText = 55718;
    private const int BoughtThisMonthText = 55719;

    private DesignShop.Data _data = null!;

    public BuyComponent Buyer { get; private set; } = null!;

    public void Init(DesignShop.Data product)
    {
        _data = product;
        // For removes an earlier buyer from this node, so a second Init doesn't leave two of them.
        Buyer = BuyComponent.For(Node, product);
        ProductViews.AddIdCopy(Node.Require("BtnBg"), product);
    }

    public void UpdateUI()
    {
        Node.FillGrid("LimitGrid", Node.Require("Prefab_limitLabel"), GetLimits(), static (node, limit) =>
        {
            node.Name = limit.Name;
            var label = node.SetText("", limit.Text);
            // A met requirement keeps the colour of the template.
            label.Color = limit.IsMet ? label.Color : NodeSetters.Lacking;
        });
        UpdatePrice();
    }

    /// <summary>
    /// The level range is listed even when it is met, but the stage only while it is missing. The
    /// bought count is passed as met even at the limit, because the button's face already tells
    /// that the product is sold out.
    /// </summary>
    private IEnumerable<(string Name, string Text, bool IsMet)> GetLimits()
    {
        if (BuyComponent.GetLevelRange(_data) is var (lowest, highest))
        {
            yield return ("LevelLimitLabel", Texts.Format(LevelsText, lowest, highest), BuyComponent.HasLevel(_data));
        }

        if (_data.IsLimit())
        {
            var text = _data._limitedType switch
            {
                LimitedType.Day => BoughtTodayText,
                LimitedType.Week => BoughtThisWeekText,
                LimitedType.Month => BoughtThisMonthText,
                _ => BoughtEverText,
            };
            yield return ("BuyLimitLabel", Texts.Format(text, ShopManager.Instance.GetBuyCount(_data._id), _data._limitedCount), true);
        }

        if (!BuyComponent.HasStage(_data))
        {
            yield return ("StageLimitLabel", BuyComponent.DescribeStage(_data), false);
        }
    }

    private void UpdatePrice()
    {
        // The first three cases ignore the way to pay and must stay on top: a free product that is
        // used up shows "SoldOut", not "Free". Each result is also the name of a child node of
        // "BtnBg", shown below.
        var face = _data.GetBuyType() switch
        {
            _ when ShopManager.Instance.GetRunningMonthly(_data) is not null => "Complete",
            _ when ShopManager.IsOfNoUse(_data) => "Max",
            _ when ShopManager.Instance.IsSoldOut(_data) => "SoldOut",
            BuyType.Free => "Free",
            BuyType.Ads => "AD",
            _ => "Cost",
        };
        // "Complete" is matched before the check, so a running package is not greyed. Any other
        // face turns grey when Check fails, which includes a player who merely lacks the currency.
        Node.Require<UIButton>("BtnBg").SetFace(face switch
        {
            "Complete" => "button-secondary",
            _ when !BuyComponent.Check(_data, 1, withMessages: false) => NodeSetters.GreyButton,
            "Cost" => "button-main",
            _ => "button-confirm",
        });
        var shown = Node.ShowOnly($"BtnBg/{face}");
        if (face == "Cost")
        {
            ShowCost(shown);
        }
        else if (face == "AD")
        {
            shown.SetText("Label", RewardedAd.Caption);
        }
    }

    private void ShowCost(Node cost)
    {
        // An ended sale still has the "Cost" face, but with a text in place of the icon and the
        // price. The price shown is for a single purchase.
        if (cost.SetActive("Icon", !_data._endOfSale))
        {
            cost.SetCost("", _data._sellType, _data._price);
        }
        else
        {
            cost.SetText("Count", ProductViews.OffSaleText);
        }
    }
}
