using System.Globalization;

namespace Brimoth;

/// <summary>
/// Shows how much the player owns of a currency or ticket, and for tickets the time to the next one. A press leads to
/// whatever sells it.
/// </summary>
public sealed class AutoCurrency : Component, ICurrencyWidget
{
    private const int MoveText = 55710;
    private const int NotSoldText = 55711;

    /// <summary>No real count, so that the next one is always written.</summary>
    private const long NoCount = -100;
    private const int MaxText = 813101;

    /// <summary>The look: the child of the money template that is shown.</summary>
    public Type _type;

    /// <summary>The item; 0 while it is not bound.</summary>
    public int _designId;
    public int _labelSizeX = 120;
    public int _labelSizeY = 20;

    /// <summary>Smaller amounts are written in full, so that small gains can be seen.</summary>
    public int _abbreviateFrom;

    private bool _isValueCount;
    private Node? _currencyObj;
    private Node? _look;
    private UILabel? _count;
    private long _countValue = NoCount;
    private UILabel? _apTime;
    private TimeSpan _shownTime = TimeSpan.MinValue;
    private bool _displayAPMax;
    private bool _isLinkButton;
    private bool _isButtonLock;
    private UnitNumberLabel? _unitNumberLabel;
    private bool _checkUpgradeCurrency;

    public enum Type
    {
        Currency = 0,
        CurrencyNoPlus = 1,
        AP = 2,
        APNoPlus = 3,
    }

    // ---- Binding

    /// <summary>A count below 1 follows the inventory, any other stays.</summary>
    public void SetCurrency(int designID, long count)
    {
        _designId = designID > 0 ? designID : _designId;
        if (TableManager.Get<DesignItem>()?.GetData(_designId) is not { } item)
        {
            return;
        }

        if (!_currencyObj.Alive())
        {
            if (ResManager.GetObject("Prefab/Object/", "Prefab_Money") is not { } template)
            {
                return;
            }

            _currencyObj = Node.AddChild(template);
        }

        // Each look is followed by its twin without the way to a shop.
        var look = (IsEverSold(_designId) ? _type : _type | Type.CurrencyNoPlus).ToString();
        foreach (var child in _currencyObj.Children)
        {
            child.SetActive(child.Name == look);
        }

        _look = _currencyObj.Child(look);
        ResManager.SetAtlas(_look?.Child("Icon")?.Get<UISprite>(), item);
        _count = _look?.Child("Count")?.Get<UILabel>();
        if (_count is not null)
        {
            _count.Color = item._textColor;
            _unitNumberLabel = _count.Node.Get<UnitNumberLabel>();
            _unitNumberLabel?.Init(Option.GetLanguage());
            UpdatePosition();
        }

        _apTime = _type is Type.AP or Type.APNoPlus ? _look?.Child("Time")?.Get<UILabel>() : null;
        _countValue = NoCount;
        _isValueCount = count >= 1;
        if (_isValueCount)
        {
            Change(count);
        }
        else
        {
            UpdateCurrency();
        }
    }

    /// <summary>Applies the size of the count label again.</summary>
    public void UpdatePosition()
    {
        if (_count is not null)
        {
            (_count.Width, _count.Height) = (_labelSizeX, _labelSizeY);
        }
    }

    public Node? GetImageObj() => _look?.Child("Icon");

    public void HotTime(bool isShow = true) => _currencyObj?.Child("HotTime")?.SetActive(isShow);

    public void DisplayAPMax(bool displayAPMax) => _displayAPMax = displayAPMax;

    public void EnableButtonLock(bool isLock) => _isButtonLock = isLock;

    /// <summary>Counts show from now on the points that the upgrade preset in use leaves free.</summary>
    public void SetUpgradeCurrency() => _checkUpgradeCurrency = true;

    // ---- Counts

    public void UpdateCurrency()
    {
        if (!_isValueCount && _designId > 0)
        {
            var held = _checkUpgradeCurrency ? UpgradeManager.Instance.GetRefundValue(_designId) : 0;
            Change(Global.Instance._inventory.GetCount(_designId) - held);
        }
    }

    public void Change(long value)
    {
        if (_count is null || value == _countValue)
        {
            return;
        }

        _countValue = value;
        if (Inventory.IsApType(_designId))
        {
            _count.Text = _displayAPMax ? $"{value:N0}/{Inventory.ApMax(_designId):N0}" : $"{value:N0}";
        }
        else if (_unitNumberLabel is not null && Math.Abs(value) >= _abbreviateFrom
            && _designId is not (DesignItem._eventCashId or DesignItem._cashId))
        {
            _unitNumberLabel.UpdateText(value.ToString(CultureInfo.InvariantCulture));
        }
        else
        {
            _count.Text = $"{value:N0}";
        }
    }

    protected override void OnUpdate()
    {
        if (_designId < 1)
        {
            return;
        }

        if (!_isLinkButton)
        {
            LinkButton();
        }

        if (_apTime is null)
        {
            return;
        }

        if (!Inventory.IsApType(_designId))
        {
            _apTime.Text = "";
            return;
        }

        var count = Global.Instance._inventory.GetCount(_designId);
        Change(count);
        var rest = count >= Inventory.ApMax(_designId) ? TimeSpan.Zero : Inventory.GetApRemainTime(_designId);
        if (rest != _shownTime)
        {
            _shownTime = rest;
            _apTime.Text = rest == TimeSpan.Zero ? Texts.Get(MaxText) : Global.ConvertTimeStringShort(rest);
        }
    }

    // ---- The way to the shop

    public void LinkButton()
    {
        if (_isLinkButton)
        {
            return;
        }

        if (!_currencyObj.Alive())
        {
            SetCurrency(0, 0);
        }

        if (_look is not null)
        {
            SceneDirector.BuildButtonMessage(_look, this, nameof(Buy));
            _isLinkButton = true;
        }
    }

    public void Buy(UIButton button)
    {
        if (_designId > 0 && !_isButtonLock)
        {
            MoveShop(_designId);
        }
    }

    public static void MoveShop(DesignItem.Data item) => MoveShop(item._id);

    /// <summary>Opens the product that the item names if that can be bought, else the list of those that give it.</summary>
    public static void MoveShop(int designId)
    {
        if (TableManager.Get<DesignItem>()?.GetData(designId) is not { } item)
        {
            return;
        }

        // It is drawn above all other screens, and would cover the one that opens here.
        PopupManager.Find<PopupShopProductPopup>()?.ClosePopup();
        if (TableManager.Require<DesignShop>().GetData(item._linkShopId) is { } linked
            && linked.IsActive(ShopManager.Instance) && BuyComponent.CheckCondition(linked, 1, withMessages: true))
        {
            ShopManager.Instance.InitActivePurchaseAdditionalEvent();
            BuyComponent.For(SceneDirector.GetRoot(), linked).Select();
        }
        else if (IsMoveShop(designId, out _, out _))
        {
            PopupManager.Open<PopupShopNeedProduct>().InitPopup(designId);
        }
    }

    /// <summary>For a price that the player can't pay: asks whether to go to the shop, and goes.</summary>
    public static void OfferShop(int designId) => ShowMoveShop(designId, out _, out _, (box, button) =>
    {
        MsgBox.Instance.Close(box);
        if (button.Node.Name == "Yes")
        {
            MoveShop(designId);
        }
    });

    /// <summary>Offers the way to the shop where the item is sold, else says that it isn't.</summary>
    public static void ShowMoveShop(
        DesignItem.Data item, out DesignShopCategory.Data? shop, out DesignShopCategory.Data? popupShop, MsgBox.PopupMessage callBack)
    {
        if (IsMoveShop(item._id, out shop, out popupShop))
        {
            MsgBox.Instance.Show(
                MsgBox.MSGBOXTYPE.MsgBox_Two,
                Texts.Format(MoveText, Texts.Get(item._name)),
                callBack);
        }
        else
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, NotSoldText);
        }
    }

    /// <inheritdoc cref="ShowMoveShop(DesignItem.Data, out DesignShopCategory.Data?, out DesignShopCategory.Data?, MsgBox.PopupMessage)"/>
    public static void ShowMoveShop(
        int designId, out DesignShopCategory.Data? shop, out DesignShopCategory.Data? popupShop, MsgBox.PopupMessage callBack)
    {
        (shop, popupShop) = (null, null);
        if (TableManager.Get<DesignItem>()?.GetData(designId) is { } item)
        {
            ShowMoveShop(item, out shop, out popupShop, callBack);
        }
    }

    /// <summary>The open shop categories that sell the item.</summary>
    public static bool IsMoveShop(int designItemId, out DesignShopCategory.Data? shop, out DesignShopCategory.Data? popupShop)
    {
        var itemId = ShopRules.SoldAs(designItemId);
        shop = TableManager.Get<DesignShopCategory>()?.GetActiveCategoryGroupByItemId(itemId, ShopManager.Instance);
        popupShop = TableManager.Get<DesignShopPopupCategory>()?.GetActiveCategoryGroupByItemId(itemId, ShopManager.Instance);
        return (shop ?? popupShop) is not null;
    }

    private static bool IsEverSold(int itemId) => TableManager.Get<DesignShop>()?.FindListForItemType(ShopRules.SoldAs(itemId)) is not null;
}
