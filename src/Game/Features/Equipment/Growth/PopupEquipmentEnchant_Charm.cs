/*
 * Makes one enchant attempt at a time and shows the piece before and after it, with chance and
 * cost. The base calls ShowStep when a piece is chosen and again after each result effect; it
 * leaves the costs and the button to UpdateItem, which can also run alone. The button leads to
 * Enchant, and the callback of its request plays the result, after which the base refreshes the
 * form for the next attempt.
 */
namespace Brimoth;

/// <summary>Enchants a charm, one level per attempt. The server decides whether it succeeds.</summary>
public sealed class PopupEquipmentEnchant_Charm : PopupEquipmentStepBase
{
    private const int RateUnitsInPercent = 100;

    private int CurrentLevel => Manager.GetEquipmentEnchant(Row._itemId);

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Shelf.InitAutoCurrency(null);
            Close();
            return true;
        }

        return false;
    }

    /// <summary>The battle behind the popup may drop what is missing.</summary>
    public override void UpdateItem()
    {
        if (Manager.GetNextDesignEnchant(Row._itemId) is { } next)
        {
            Change.ShowCosts(next._needItem);
            ShowButton(next);
        }
    }

    protected override bool ShowStep()
    {
        if (Manager.GetNextDesignEnchant(Row._itemId) is not { } next)
        {
            Node.Require<BonusLines>("LastEnd/Bonuses").Show(Row.GetEquipContentsFunction(CurrentLevel));
            return false;
        }

        // The rate counts hundredths of a percent: 3500 gives 35 here, and ShowChance gets 0.35.
        // With an integer rate, 3550 gives 35 as well.
        var wholePercent = next._successRate / RateUnitsInPercent;
        Change.ShowCards(AddCard, parent => EquipmentCards.Add(parent, Row._itemId).SetEnchant(next._enchantLevel));
        Change.ShowCaptions($"+{CurrentLevel}", $"+{next._enchantLevel}");
        Change.ShowChance(wholePercent / 100.0);
        Node.Require<BonusLines>("Normal/Bonuses")
            .Show(Row.GetEquipContentsFunction(CurrentLevel), Row.GetEquipContentsFunction(next._enchantLevel));
        UpdateItem();
        Shelf.InitAutoCurrency(next._needItem.Keys);
        return true;
    }

    /// <summary>The arrows stop before the last charm.</summary>
    protected override bool AllowsNext(DesignEquipment.Data next) => next.GetNext(1) is not null;

    private void ShowButton(DesignEquipmentEnchant.Data next)
    {
        var button = Node.Require<PriceButton>("Normal/Upgrade");
        button.OnPayHeld(Enchant);
        // A piece that is not held switches the button off, whatever materials the player has.
        if (Manager.IsHeld(Row._itemId))
        {
            button.Show(next._needItem);
        }
        else
        {
            button.ShowOff(Texts.Get(Texts.NotEnoughMaterials));
        }
    }

    /// <summary>After the last level the button stays until the effect has played, and does nothing.</summary>
    private void Enchant(UIButton button)
    {
        if (Manager.GetNextDesignEnchant(Row._itemId) is not { } next)
        {
            return;
        }

        var call = WebConnector.Add<WWWEnchantEquipment>();
        // The tried level is fixed before sending, because the answer is judged against it and the
        // piece's current level may have changed by then.
        call._callBack = _ => CallbackEnchant(call, next._enchantLevel);
        call.Send(req => (req._itemId, req._level) = (Row._itemId, next._enchantLevel), button);
    }

    private void CallbackEnchant(WWWEnchantEquipment call, int triedLevel)
    {
        // The popup may be gone when the answer arrives, so no effect is played unless it is still
        // alive.
        if (call.IsApplied && this.Alive())
        {
            // Success is read from the level sent back: after trying 5, a returned 5 plays the
            // success effect and a returned 4 the failure.
            PlayResult(call.GetAck()._equipment._level >= triedLevel ? "Prefab_CharmEnchant" : "Prefab_CharmEnchant_Fail");
        }
    }
}
