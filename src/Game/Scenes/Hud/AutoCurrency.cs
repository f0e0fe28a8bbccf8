using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// Shows how much the player owns of a currency or ticket, and for tickets the time to the next one. A press leads to
/// whatever sells it, or tells where else it comes from.
/// </summary>
public sealed partial class AutoCurrency : Component, ICurrencyWidget
{
    /// <summary>What the icon takes of a pill's width, and the way to the shop.</summary>
    private const int IconWidth = 48;
    private const int PlusWidth = 16;

    /// <summary>No real count, so that the next one is always written.</summary>
    private const long NoCount = -100;

    /// <summary>Stands for the recharge time of a ticket that is at its cap.</summary>
    private const int FullSeconds = -1;
    private const float CountUpSeconds = 1.2f;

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
    private long _heldBack;

    /// <summary>Of what was held back, for each second; 0 while it stays so.</summary>
    private double _countUpSpeed;
    private UILabel? _apTime;
    private int? _shownSeconds;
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

        ShowLook(item);
        _countValue = NoCount;
        _isValueCount = count >= 1;
        _look!.SetActive("Buy", !_isValueCount);
        if (_isValueCount)
        {
            Change(count);
        }
        else
        {
            UpdateCurrency();
        }
    }

    private void ShowLook(DesignItem.Data item)
    {
        if (!_currencyObj.Alive())
        {
            _currencyObj = Node.AddTemplate("Prefab/Object/", "Prefab_Money");
        }

        var isAP = _type is Type.AP or Type.APNoPlus;
        var lookWithoutPlus = isAP ? Type.APNoPlus : Type.CurrencyNoPlus;
        _look = _currencyObj.ShowOnly($"{(IsEverSold(_designId) ? _type : lookWithoutPlus)}");
        _isLinkButton = false;
        _look.SetItemIcon("Icon", item._id);
        _apTime = isAP ? _look.Require<UILabel>("Time") : null;
        _count = _look.Require<UILabel>("Count");
        _count.Color = item._textColor;
        _unitNumberLabel = _count.Node.Get<UnitNumberLabel>();
        _unitNumberLabel?.Init(Option.GetLanguage());
        UpdatePosition();
    }

    public int PillWidth => _labelSizeX + IconWidth + (_look?.Child("Plus") is null ? 0 : PlusWidth);

    /// <summary>Applies the size of the count label again, and makes the pill as wide as that needs.</summary>
    public void UpdatePosition()
    {
        if (_count is null || _look is null)
        {
            return;
        }

        (_count.Width, _count.Height) = (_labelSizeX, _labelSizeY);
        var pill = _look.Require<UISprite>();
        var growth = (PillWidth - pill.Width) / 2f;
        pill.Width = PillWidth;
        foreach (var part in _look.Children)
        {
            part.Position += new Vector3(Math.Sign(part.Position.X) * growth, 0, 0);
        }

        _look.Require<Collider>("Buy").Size += new Vector3(2 * growth, 0, 0);
    }

    public Node? GetImageObj() => _look?.Child("Icon");

    public void HotTime(bool isShow = true) => _currencyObj?.Child("HotTime")?.SetActive(isShow);

    public void DisplayAPMax(bool displayAPMax) => _displayAPMax = displayAPMax;

    public void EnableButtonLock(bool isLock) => _isButtonLock = isLock;

    /// <summary>From now on the count leaves out the points that the current upgrade preset has spent.</summary>
    public void SetUpgradeCurrency() => _checkUpgradeCurrency = true;

    // ---- Counts

    public void UpdateCurrency()
    {
        if (!_isValueCount && _designId > 0)
        {
            var held = _checkUpgradeCurrency ? UpgradeManager.Instance.GetRefundValue(_designId) : 0;
            Change(Global.Instance._inventory.GetCount(_designId) - held - _heldBack);
        }
    }

    /// <summary>From now on the count leaves out what the player owns already, but has not claimed yet.</summary>
    public void HoldBack(long amount)
    {
        (_heldBack, _countUpSpeed) = (amount, 0);
        UpdateCurrency();
    }

    /// <summary>Adds what was held back, as a running count.</summary>
    public void CountUp() => _countUpSpeed = _heldBack / CountUpSeconds;

    public void Change(long value)
    {
        if (_count is null || value == _countValue)
        {
            return;
        }

        _countValue = value;
        var digits = value.ToString(CultureInfo.InvariantCulture);
        if (Inventory.IsApType(_designId))
        {
            _count.Text = _displayAPMax ? $"{value:N0}/{Inventory.ApMax(_designId):N0}" : $"{value:N0}";
        }
        else if (_unitNumberLabel is not null && Math.Abs(value) >= _abbreviateFrom
            && _designId is not (ItemIds.Gems or ItemIds.PaidGems) && Texts.Count(value) != digits)
        {
            _unitNumberLabel.UpdateText(digits);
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

        LinkButton();
        if (_countUpSpeed > 0)
        {
            ContinueCountUp();
        }

        if (_apTime is not null)
        {
            UpdateRecharge(_apTime);
        }
    }

    private void ContinueCountUp()
    {
        _heldBack = Math.Max(0, _heldBack - Math.Max(1, (long)(_countUpSpeed * Time.Delta)));
        _countUpSpeed = _heldBack > 0 ? _countUpSpeed : 0;
        UpdateCurrency();
    }

    private void UpdateRecharge(UILabel timeLabel)
    {
        if (!Inventory.IsApType(_designId))
        {
            timeLabel.Text = "";
            return;
        }

        var count = Global.Instance._inventory.GetCount(_designId);
        Change(count);
        var rest = count >= Inventory.ApMax(_designId) ? TimeSpan.Zero : Inventory.GetApRemainTime(_designId);
        var seconds = rest == TimeSpan.Zero ? FullSeconds : Num.ToInt(rest.TotalSeconds);
        if (seconds != _shownSeconds)
        {
            _shownSeconds = seconds;
            timeLabel.Text = seconds == FullSeconds ? Texts.Get(Texts.Max) : Global.ConvertTimeStringShort(rest);
        }
    }

    // ---- Shop link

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
            SceneDirector.BuildButtonMessage(_look, Buy);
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
}
