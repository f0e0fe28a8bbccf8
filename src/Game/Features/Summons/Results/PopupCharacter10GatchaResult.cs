/*
 * Runs a loop of reveal and purchase on one screen. InitPopup stores a result and starts
 * GachaReveal, whose end leads through OnGachaEnd to EndReveal; that either frees the buttons or,
 * in automatic mode, schedules Repeat. A press or Repeat reaches OnOneMore, which sends the call
 * that GachaPurchase prepares, and a new result enters at InitPopup again. The flags _isRevealing
 * and _isOneMore together make IsBusy, from which ShowButtons derives what can be pressed, so they
 * must be set before it is called.
 */
namespace Brimoth;

/// <summary>Reveals what a summon has drawn, however many draws it had, and offers to summon again, also automatically.</summary>
public class PopupCharacter10GatchaResult : PopupBase, IPopupContent
{
    private const int CloseText = 824514;
    private const float ButtonDelay = 0.3f;
    /// <summary>
    /// Follows ButtonDelay, so 0.3 + 0.3 = 0.6 seconds lie between the end of a reveal and Repeat.
    /// </summary>
    private const float AutoDelay = 0.3f;
    private const float GreyAlpha = 0.5f;

    private GachaResult _result = null!;

    /// <summary>The count of "Onemore". A bulk summon leaves it as it was, since it has a button of its own.</summary>
    private int _gachaCountIndex;

    /// <summary>
    /// Changed only by OnAutoGatcha, which also withdraws the consent to spend gems.
    /// </summary>
    private bool _isAutoGatcha;

    /// <summary>The count that the automatic mode repeats.</summary>
    private int _autoGachaCountIndex;

    /// <summary>The player has agreed that the automatic mode spends more than his tickets.</summary>
    private bool _maySpendGems;

    /// <summary>
    /// Stays true through ButtonDelay, until EndReveal.
    /// </summary>
    private bool _isRevealing;

    /// <summary>Another summon is about to go out, or waits for its answer.</summary>
    private bool _isOneMore;

    private static bool IsFxSkip => Option.GetOption(Option.OptionType.EnableGatchaSkipEffect, false);

    /// <summary>
    /// Looked up anew on each use, since the offer may change or go while the screen is open. For
    /// display, callers fall back on the result's own offer; OnOneMore refuses to buy without a
    /// current one.
    /// </summary>
    private GachaGroup? Offer => GachaManager.Instance.GetOfferOnSale(_result.Offer._idx);

    /// <summary>Called again with the results of each further summon.</summary>
    public void InitPopup(GachaResult result)
    {
        (_result, _isOneMore, _isRevealing) = (result, false, true);
        if (result.CountIndex < GachaGroup.BulkIndex)
        {
            _gachaCountIndex = result.CountIndex;
        }

        // Drops an EndReveal or Repeat left from the round before, which would otherwise act on
        // the new result.
        CancelInvoke();
        InitCurrency();
        Node.SetActive("Controls", true);
        Node.SetActive("Switches", true);
        InitStepUpExp();
        ShowButtons();
        Node.SetActive("Switches/FxSkip/On", IsFxSkip);
        // Must come last: with effects skipped, Play calls OnGachaEnd before it returns, and the
        // CancelInvoke above would remove the EndReveal that this schedules, leaving the screen
        // busy.
        Node.Require<GachaReveal>().Play(result, IsFxSkip, OnGachaEnd);
    }

    public override bool IsBusy => _isRevealing || _isOneMore;

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                if (_result.Newcomer is { } heroId)
                {
                    PopupHeroes.Visit(heroId);
                }

                return true;
            case "Onemore":
                if (!_isOneMore)
                {
                    OnOneMore(_gachaCountIndex);
                }

                return true;
            case "Onemore10":
                if (!_isOneMore)
                {
                    OnOneMore(GachaGroup.BulkIndex);
                }

                return true;
            case "Auto":
                // Can be switched on only while "Onemore" is shown, that is, while its summon is
                // free or can be paid.
                OnAutoGatcha(!_isAutoGatcha && Node.Require("Controls/ButtonGrid/Onemore").ActiveInHierarchy);
                return true;
            case "FxSkip":
                OnFxSkip(!IsFxSkip);
                return true;
            case "Back" or "Stop":
                // Whoever wants to leave must not be hurried into the next purchase.
                OnAutoGatcha(false);
                SkipReveal();
                return true;
            case "InputTouch" or "AllOpen":
                SkipReveal();
                return true;
            default:
                return false;
        }
    }

    public override void UpdateCurrency()
    {
        base.UpdateCurrency();
        if (Node.Require("Controls").ActiveSelf)
        {
            ShowButtons();
        }
    }

    /// <summary>A screen that fades out summons no more.</summary>
    public void PopupClosing(bool isAnimated) => OnAutoGatcha(false);

    public override void PopupCloseCall()
    {
        SoundManager.Instance.ResumeSound();
        QuickNotice.Instance?.UnLock();
    }

    private void InitCurrency() => Node.Require<CurrencyBar>("MoneyPosition").Show(GachaPurchase.GetCurrencies(_result.Offer));

    /// <summary>
    /// All lies in its place from the start, grey as long as the cover takes the presses. "Skip" lies where "Close" comes up, so that
    /// nobody in a hurry presses what spends.
    /// </summary>
    private void ShowButtons()
    {
        // In automatic mode the switches stay usable even when busy, so that it can be turned off
        // during a reveal.
        var (isReady, hasSwitches) = (!IsBusy, !IsBusy || _isAutoGatcha);
        var close = Node.Require("Controls/ButtonGrid/Close");
        // Close is active while the grid is laid out, so that it has a place for the cover's
        // button to copy; only then is it hidden if the screen is busy.
        close.SetActive(true);
        InitSummonButtons();
        Node.Require("Cover/First").Position = Node.Require("Controls/ButtonGrid").Position + close.Position;
        close.SetActive(isReady);
        Node.SetActive("Cover", !isReady);
        Node.SetActive("Cover/First/AllOpen", !_isAutoGatcha);
        Node.SetActive("Cover/First/Stop", _isAutoGatcha);
        Node.Require<UIPanel>("Switches").Alpha = hasSwitches ? 1 : GreyAlpha;
        Node.Require("Switches").AllBelow<Collider>().ForEach(area => area.Enabled = hasSwitches);
        Node.Require("Controls").AllBelow<Collider>().ForEach(area => area.Enabled = isReady);
    }

    private void SkipReveal()
    {
        // Once EndReveal is scheduled the reveal is over. Cancelling it again would call
        // OnGachaEnd a second time, and so schedule a second EndReveal.
        if (_isRevealing && !IsInvoking(EndReveal))
        {
            Node.Require<GachaReveal>().CancelAnimation();
        }
    }

    private void OnGachaEnd() => Invoke(EndReveal, ButtonDelay);

    private void EndReveal()
    {
        _isRevealing = false;
        Node.SetText("Controls/ButtonGrid/Close", _result.Newcomer is { } heroId
            ? Texts.Format(Texts.Meet, GachaPrize.OfHero(heroId).Name)
            : Texts.Get(CloseText));
        ShowLevelNotice();
        if (_isAutoGatcha && GachaPurchase.IsAffordable(Offer ?? _result.Offer, _autoGachaCountIndex))
        {
            // Set before the pause, so that IsBusy stays true without a gap and the cover stays up
            // until the next result.
            _isOneMore = true;
            Invoke(Repeat, AutoDelay);
        }
        else
        {
            // Needed even when the mode is already off, because its call of ShowButtons lifts the
            // cover.
            OnAutoGatcha(false);
        }
    }

    private void InitStepUpExp()
    {
        if (Node.SetActive("Controls/LV", _result.Offer._stepGroup > 0))
        {
            Node.Require<GachaLevelBar>("Controls/LV").Show(_result.Offer);
        }
    }

    private void InitSummonButtons()
    {
        InitSummonBtn("Controls/ButtonGrid/Onemore", _gachaCountIndex);
        InitSummonBtn("Controls/ButtonGrid/Onemore10", GachaGroup.BulkIndex);
        Node.Require<UIGrid>("Controls/ButtonGrid").Reposition();
    }

    /// <summary>Only what the player can pay is offered.</summary>
    private void InitSummonBtn(string path, int countIndex)
    {
        var offer = Offer ?? _result.Offer;
        if (Node.SetActive(path, GachaPurchase.IsAffordable(offer, countIndex)))
        {
            GachaPurchase.Show(Node.Require<PriceButton>(path), offer, countIndex, isBarred: IsBusy);
        }
    }

    private void ShowLevelNotice()
    {
        if (_result.IsStepLevelUp)
        {
            PopupManager.Open<PopupShopGatchaLevelUp>().InitPopup(_result.Offer._step);
        }
        else if (_result.IsRepeatCountUp)
        {
            PopupManager.Open<PopupShopGatchaLevelUp>().InitPopupRepeat();
        }
    }

    /// <summary>Switching it on starts nothing: the next press of a summon button is repeated.</summary>
    private void OnAutoGatcha(bool isOn)
    {
        (_isAutoGatcha, _maySpendGems) = (isOn, false);
        Node.SetActive("Switches/Auto/On", isOn);
        // A Repeat that is still waiting is cancelled along with its flag, or IsBusy would stay
        // true for good. A call already sent can't be taken back, so then the flag stays until the
        // answer.
        if (!isOn && IsInvoking(Repeat))
        {
            CancelInvoke(Repeat);
            _isOneMore = false;
        }

        ShowButtons();
    }

    private void OnFxSkip(bool isOn)
    {
        // Takes effect with the next result; a reveal that is running goes on as it began.
        Option.SetOption(Option.OptionType.EnableGatchaSkipEffect, isOn);
        Node.SetActive("Switches/FxSkip/On", isOn);
    }

    private void Repeat()
    {
        var offer = Offer ?? _result.Offer;
        if (!_maySpendGems && GachaPurchase.CostsGems(offer, _autoGachaCountIndex))
        {
            // While the question is open _isOneMore is still true, so the buttons stay barred
            // until the player answers.
            GachaPurchase.AskForGems(offer, _autoGachaCountIndex, SpendGems, StopRepeating);
        }
        else
        {
            OnOneMore(_autoGachaCountIndex);
        }
    }

    private void SpendGems()
    {
        _maySpendGems = true;
        OnOneMore(_autoGachaCountIndex);
    }

    /// <summary>
    /// Every call sent from here, by hand or not, records its index; that is how the automatic mode
    /// learns what to repeat. If the offer is gone, or Prepare returns null, the mode ends and the
    /// buttons are freed.
    /// </summary>
    private void OnOneMore(int index)
    {
        if (Offer is not { } offer)
        {
            WWWGachaCharacter.ShowOfferChanged();
            StopRepeating();
        }
        else if (GachaPurchase.Prepare(offer, index) is { } call)
        {
            (_isOneMore, _autoGachaCountIndex) = (true, index);
            Node.Require("Controls/ButtonGrid").AllBelow<UIButton>().ForEach(call.BtnLock);
            call._callBack = StopIfRefused;
            call.Req();
        }
        else
        {
            StopRepeating();
        }
    }

    private void StopIfRefused(WWWData call)
    {
        // After success nothing is done here, since InitPopup clears the flag with the new result.
        // The popup may have been destroyed while the call was under way, and its nodes must not
        // be touched then.
        if (!call.IsApplied && !IsDestroyed)
        {
            StopRepeating();
        }
    }

    private void StopRepeating()
    {
        // Cleared first, because OnAutoGatcha redraws the buttons from IsBusy and would leave them
        // grey.
        _isOneMore = false;
        OnAutoGatcha(false);
    }
}
