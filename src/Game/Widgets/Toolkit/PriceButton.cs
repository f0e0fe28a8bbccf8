using System.Numerics;

namespace Brimoth;

/// <summary>
/// A button with a caption and what it costs ("Common/Button_Price"). It follows the inventory by itself: grey, with the
/// price in red, while the player has too little.
/// </summary>
public sealed class PriceButton : Component, ICurrencyWidget
{
    private const int FreeText = 813103;
    private const string PlateImage = "panel-dark";
    private const int IconWidth = 34;
    private const int PriceGap = 12;
    private const int Margin = 24;
    private const float CrownWidth = 56;
    private const float HeldSeconds = .1f;
    private const float CaptionHigh = 18;
    private const float PriceLow = -14;
    private const float Middle = 3;
    private static readonly string[] Slots = ["Price/First", "Price/Second"];

    /// <summary>The colour while it can be pressed: main, confirm, secondary or danger.</summary>
    public string _kind = "main";

    /// <summary>Prices read "owned / needed".</summary>
    public bool _showsOwned;

    /// <summary>False where cards beside the button show the price already.</summary>
    public bool _showsPrice = true;

    /// <summary>A press with too little offers the way to the shop, in place of a toast.</summary>
    public bool _offersShop;

    /// <summary>It hands out a reward: without a price, nothing is spent by it.</summary>
    public bool _isClaim;

    /// <summary>The toast for a press with too little.</summary>
    public int _notEnoughText;

    private readonly List<KeyValuePair<int, long>> _costs = [];
    private string _refusal = "";

    [NotCopied]
    private Action<UIButton>? _pay;

    [NotCopied]
    private bool _isHoldBound;

    /// <summary>A press would act.</summary>
    public bool IsReady { get; private set; } = true;

    /// <summary>So many are spent by a press.</summary>
    public long Gems => _costs.Where(static cost => cost.Key is ItemIds.Gems or ItemIds.PaidGems).Sum(static cost => cost.Value);

    public string Caption
    {
        set => Node.SetText("Label", value);
    }

    /// <summary>Runs for a press while it is ready; any other press is explained to the player. Bind each copy of a row again.</summary>
    public void OnPay(Action<UIButton> pay)
    {
        _pay = pay;
        Node.OnClick("", Click);
    }

    public void Show(int itemId, long count) => Show([new(itemId, count)]);

    /// <summary>
    /// The same for a call that takes one level: while the button is held, it pays again after each answer. Where the client knows what
    /// a level brings, <see cref="HoldToLevel"/> is faster.
    /// </summary>
    public void OnPayHeld(Action<UIButton> pay)
    {
        OnPay(pay);
        if (!_isHoldBound)
        {
            _isHoldBound = true;
            var push = Node.GetOrAdd<AutoButtonPush>();
            push.Init(Node.Require<UIButton>(), PayAgain);
            push.ChangeRepeatTime(HeldSeconds);
        }
    }

    /// <summary>The first two items are shown, all are checked. Nothing to pay reads "Free".</summary>
    public void Show(IEnumerable<KeyValuePair<int, long>> costs)
    {
        _costs.Clear();
        _costs.AddRange(costs.Where(cost => cost.Value > 0));
        if (_costs.Count == 0)
        {
            ShowFree();
        }
        else
        {
            UpdateCurrency();
        }
    }

    /// <summary>Grey with its price, whatever the player owns: something else is missing, which the screen names.</summary>
    public void ShowBarred(IEnumerable<KeyValuePair<int, long>> costs)
    {
        Show(costs);
        _costs.Clear();
        Arrange(isReady: false);
    }

    public void ShowFree() => ShowNote(Texts.Get(FreeText), isReady: true);

    /// <summary>Paid by watching an advertisement, so many more times today.</summary>
    public void ShowAd(int left, int limit) => ShowNote($"{left} / {limit}", isReady: left > 0, icon: "icon-ad");

    /// <summary>The caption alone.</summary>
    /// <param name="reason">The toast that answers a press while it is not ready.</param>
    public void ShowPlain(bool isReady = true, string reason = "")
    {
        ShowNote("", isReady);
        _refusal = reason;
    }

    /// <summary>Grey, with the caption alone.</summary>
    /// <param name="reason">The toast that answers a press.</param>
    public void ShowOff(string reason = "") => ShowPlain(isReady: false, reason);

    /// <summary>A flat plate with the caption, for a goal that is still under way.</summary>
    public void ShowWaiting()
    {
        ShowOff();
        Node.Require<UIButton>().SetFace(PlateImage);
    }

    /// <param name="reason">The toast that answers a press.</param>
    public void ShowMax(string reason = "")
    {
        ShowEnd(Texts.Max);
        _refusal = reason;
    }

    public void ShowSoldOut() => ShowEnd(Texts.SoldOut);

    public void UpdateCurrency()
    {
        if (_costs.Count == 0)
        {
            return;
        }

        for (var i = 0; i < Slots.Length; i++)
        {
            if (Node.SetActive(Slots[i], _showsPrice && i < _costs.Count))
            {
                ShowCost(Node.Require(Slots[i]), _costs[i].Key, _costs[i].Value);
            }
        }

        Arrange(CheckConsume.CheckConsumeResult(_costs));
    }

    private void PayIfReady(UIButton button)
    {
        UpdateCurrency();
        if (IsReady)
        {
            _pay?.Invoke(button);
        }
    }

    private void PayAgain(UIButton button, AutoButtonPush.DelegateState state)
    {
        if (state != AutoButtonPush.DelegateState.Repeat || WebConnector.IsSpending || PopupManager.IsOpen<PopupLock>())
        {
            return;
        }

        if (IsReady)
        {
            _pay?.Invoke(button);
        }
        else
        {
            Node.Require<AutoButtonPush>().Cancel();
        }
    }

    private void ShowCost(Node slot, int itemId, long count)
    {
        slot.SetActive("Icon", true);
        if (_showsOwned)
        {
            slot.SetOwnedCost("", itemId, count);
        }
        else
        {
            slot.SetCost("", itemId, count);
        }
    }

    private void ShowNote(string note, bool isReady, string icon = "")
    {
        _costs.Clear();
        var slot = Node.Require(Slots[0]);
        slot.SetActive(note.Length > 0);
        slot.SetText("Count", note).Color = Color.White;
        if (slot.SetActive("Icon", icon.Length > 0))
        {
            slot.Require<UISprite>("Icon").Atlas = Node.Require<UISprite>().Atlas;
            slot.SetIcon("Icon", icon);
        }

        Node.SetActive(Slots[1], false);
        Arrange(isReady);
    }

    private void ShowEnd(int textId)
    {
        ShowWaiting();
        Node.SetActive("Label", false);
        Node.SetActive("End", true);
        var end = Node.SetText("End", textId);

        // The crown and its word stand in the middle as a pair.
        var hasCrown = Node.SetActive("End/Crown", textId == Texts.Max);
        end.Node.Position = end.Node.Position with { X = hasCrown ? CrownWidth / 2 : 0 };
        Node.Require("End/Crown").Position = new Vector3(-(end.TextSize.X + CrownWidth) / 2, 0, 0);
    }

    private void Arrange(bool isReady)
    {
        (IsReady, _refusal) = (isReady, "");
        var button = Node.Require<UIButton>();
        button.SetFace(isReady ? $"button-{_kind}" : NodeSetters.GreyButton);
        Node.SetActive("End", false);
        var caption = Node.Require<UILabel>("Label");
        caption.Node.SetActive(true);
        var width = LayOutPrice();
        button.IsHarmless = _isClaim && width == 0;
        var price = Node.Require("Price");
        var scale = Math.Min(1, (Node.Require<UISprite>().Width - Margin) / Math.Max(1, width));
        price.Scale = new Vector3(scale);

        // A held button has sunk its children; "End" is never moved here, and tells by how much.
        var sunk = Node.Require("End").Position.Y - Middle;
        price.Position = new Vector3(-width * scale / 2, sunk + (caption.Text.Length > 0 ? PriceLow : Middle), 0);
        caption.Node.Position = new Vector3(0, sunk + (width > 0 ? CaptionHigh : Middle), 0);
    }

    /// <summary>Lines the shown icons and amounts up from x 0, and returns their width.</summary>
    private float LayOutPrice()
    {
        var x = 0f;
        foreach (var slot in Node.Require("Price").Children.Where(slot => slot.ActiveSelf))
        {
            var count = slot.Require<UILabel>("Count");
            x += (x > 0 ? PriceGap : 0) + (slot.Require("Icon").ActiveSelf ? IconWidth : 0);
            slot.Position = new Vector3(x, 0, 0);
            x += count.TextSize.X;
        }

        return x;
    }

    private void Click(UIButton button)
    {
        UpdateCurrency();
        if (IsReady && _isHoldBound)
        {
            Node.GetOrAdd<TapQueue>().Tap(() => PayIfReady(button));
        }
        else if (IsReady)
        {
            _pay?.Invoke(button);
        }
        else if (_costs.Count > 0 && _offersShop)
        {
            AutoCurrency.OfferShop(_costs.Find(cost => !CheckConsume.CheckConsumeResult(cost.Key, cost.Value)).Key);
        }
        else if (_costs.Count > 0)
        {
            InstanceMsg.AddMsg(_notEnoughText);
        }
        else if (_refusal.Length > 0)
        {
            InstanceMsg.AddMsg(_refusal);
        }
    }
}
