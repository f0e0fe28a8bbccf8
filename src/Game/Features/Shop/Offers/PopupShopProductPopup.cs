/*
 * Decides whether shop offers come up for a trigger and its value, and shows one card for each of
 * their products. Show checks the battle, the user level and the products before it opens the
 * popup. InitPopup keeps the trigger, so that MakeList can look up the same offers again when
 * Refresh asks for it. MakeList and UpdateItem both end in Arrange, which closes the popup once no
 * card is active.
 */
using System.Globalization;
using System.Numerics;
using OpenType = Brimoth.DesignShopProductPopup.Data.OpenType;

namespace Brimoth;

/// <summary>Offers that come up by themselves, once a day or with the guide. It closes as soon as it has nothing left to sell.</summary>
public sealed class PopupShopProductPopup : PopupBase
{
    private const int DefaultLevel = 150;
    private const float FlySeconds = 0.3f;
    private const float FlyHeight = 400;
    private static readonly Vector3 FlownScale = new(0.1f, 0.1f, 1);

    private readonly List<ShopProductCard> _cardList = [];
    private OpenType _openType;
    private int _conditionValue;
    /// <summary>
    /// Set by the first ClosePopup and not reset, so one instance flies away only once.
    /// </summary>
    private bool _isClosing;

    /// <summary>Opens it on a normal stage without a boss, when a product can be offered.</summary>
    public static void Show(OpenType openType, int conditionValue)
    {
        // Without a current battle the pattern fails as well, so nothing opens outside one.
        if (MainScene.CurrentBattle is not { _designStage._bossCharacterId: < 1 } battle
            || !battle._designWorld.IsNormalWorld()
            || Global.Instance.GetUserLevel() < TableManager.GameConfig("shopProductPopupLevel", DefaultLevel))
        {
            return;
        }

        // The filter is lazy: IsOfferable runs only while Any below looks for a first match. It
        // decides about opening only, since MakeList makes cards for all products of the offers.
        var products = FindOffers(openType, conditionValue).SelectMany(static offer => offer.shopId)
            .Select(TableManager.Require<DesignShop>().Require)
            .Where(ShopManager.Instance.IsOfferable);

        // The offer of the day comes again; one of the guide comes only once, payable or not.
        if (openType == OpenType.Day ? products.Any(CanPay) && TryUseToday() : products.Any())
        {
            // For the day's offer CanPay is asked before TryUseToday, because the latter stores
            // the date. The other way round, a day without a payable product would be used up
            // unseen.
            PopupManager.Open<PopupShopProductPopup>().InitPopup(openType, conditionValue);
        }
    }

    public static bool HasOffer(OpenType openType, int conditionValue) => FindOffers(openType, conditionValue).Count > 0;

    public static void Refresh() => PopupManager.Find<PopupShopProductPopup>()?.MakeList();

    public void InitPopup(OpenType openType, int conditionValue)
    {
        // The bonus event has to be chosen before MakeList, so that the cards are made under the
        // event of this opening.
        ShopManager.Instance.InitActivePurchaseAdditionalEvent();
        (_openType, _conditionValue) = (openType, conditionValue);
        Node.Require<CurrencyBar>("Head/MoneyPosition").Show(ItemIds.PaidGems);
        MakeList();
    }

    public override void UpdateItem()
    {
        _cardList.ForEach(static card => card.UpdateUI());
        Arrange();
    }

    public override bool Message(UIButton btn)
    {
        ClosePopup();
        return true;
    }

    /// <summary>The cards fly to the shop's button.</summary>
    public void ClosePopup()
    {
        if (_isClosing)
        {
            return;
        }

        // Arrange may call again during the flight; a second pass would start new tweens from a
        // position halfway.
        _isClosing = true;
        var list = Node.Require("List");
        TweenJump.Begin(list, FlySeconds, list.Position, Node.Require("AnimationEndPosition").Position, FlyHeight);
        TweenScale.Begin(list, FlySeconds, list.Scale, FlownScale);
        PopupManager.Instance.Close(Node, "FlyAway");
    }

    private static bool CanPay(DesignShop.Data product) => BuyComponent.CheckConsume(product, 1, withMessages: false);

    private static List<DesignShopProductPopup.Data> FindOffers(OpenType openType, int conditionValue) =>
        TableManager.Require<DesignShopProductPopup>().FindData(openType, conditionValue);

    /// <summary>True once a calendar day.</summary>
    private static bool TryUseToday()
    {
        // Dates are compared, not hours: 23:50 and then 00:10 are two days. A stored text that
        // can't be parsed counts as not used yet.
        var now = Util.GetCurrentTime();
        var stored = Option.GetOption(Option.OptionType.ShopProductPopupTime, "");
        if (DateTime.TryParse(stored, CultureInfo.InvariantCulture, out var last) && last.Date == now.Date)
        {
            return false;
        }

        // Written and parsed with the invariant culture, so a change of the device's language
        // can't swap day and month.
        Option.SetOption(Option.OptionType.ShopProductPopupTime, now.ToString(CultureInfo.InvariantCulture));
        return true;
    }

    private void MakeList()
    {
        _cardList.Clear();
        // Each product keeps its place within its offer: one with two shop ids gives (offer, 0)
        // and (offer, 1).
        var products = FindOffers(_openType, _conditionValue).SelectMany(static offer => offer.shopId.Select((_, index) => (offer, index)));
        Node.FillGrid("List/ScrollView/Grid", Node.Require("Prefab_ProductItem"), products, (node, product) =>
        {
            var card = node.Add<ShopProductCard>();
            card.Init(product.offer, product.index);
            _cardList.Add(card);
        });
        Arrange();
        Node.Require<UIScrollView>("List/ScrollView").CenterOrStartAt(Pivot.Top);
    }

    private void Arrange()
    {
        // Also true for an empty list, so a refresh that finds no offers closes the popup.
        if (!_cardList.Exists(static card => card.Node.ActiveSelf))
        {
            ClosePopup();
            return;
        }

        Node.Require<UIGrid>("List/ScrollView/Grid").Reposition();
        var view = Node.Require<UIScrollView>("List/ScrollView");
        // Only a list too short to scroll is put back to the top; a longer one keeps the player's
        // position.
        if (!view.CanMove)
        {
            view.CenterOrStartAt(Pivot.Top);
        }
    }
}
