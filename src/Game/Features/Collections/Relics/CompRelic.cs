/*
 * Draws one relic's level, bonus and materials, and offers the one button that fits its state:
 * make or level, the same with gems, sell, or finished. Init ties the row to its design row and
 * sets the button handlers, so it has to come before UpdateView. UpdateView works out the price
 * and gem cost, which the handlers then use. Request picks the call by the relic's level, and Ack
 * plays the matching effect.
 */
using AckState = Brimoth.CollectionViewBase.AckState;

namespace Brimoth;

/// <summary>The row of one relic: it is made and levelled with materials, or with gems for those that are missing.</summary>
public sealed class CompRelic : Component
{
    private const int NotOwnedText = 21307;
    private const int MakeWithRubiesText = 21313;
    private const int LevelWithRubiesText = 21314;
    private const int MakeText = 821007;
    private const int LevelUpText = 821008;

    private DesignRelic.Data _designRelic = null!;
    /// <summary>
    /// Written by UpdateView before ShowButton reads it; the gem button asks for this same amount.
    /// </summary>
    private long _rubyCost;

    private static RelicManager Relics => RelicManager.Instance;

    /// <summary>0 until it is made.</summary>
    private int Level => Relics.GetRelic(_designRelic._id)?._level ?? 0;

    private bool IsOpen => RelicRules.IsGroupOpen(_designRelic._relicGroup, StageManager.Instance);

    public void Init(int worldOrder, DesignRelic.Data relic)
    {
        _designRelic = relic;
        Node.Name = $"{relic._id}";
        Node.SetText("NameLabel", Texts.RelicName, worldOrder, relic._stage, Texts.Get(relic._name));
        Node.Require<PriceButton>("Buttons/LvUpBtn").OnPayHeld(button => Request(isRuby: false, button));
        // Level and cost are read when the button is pressed, not when the row is set up, so they
        // match the last update.
        Node.OnClick("Buttons/RubyLvUp", button =>
            RubyTopUp.Ask(Level == 0 ? MakeWithRubiesText : LevelWithRubiesText, _rubyCost, () => Request(isRuby: true, button)));
        Node.Require<PriceButton>("Buttons/SellBtn").OnPay(_ =>
            PopupManager.Open<PopupItemSellConfirm>().InitPopup(Relics.GetSellList(relic._id), PopupItemSellConfirm.SellType.Relic));
    }

    public void UpdateView()
    {
        var level = Level;
        Node.SetCollectible("Icon", _designRelic._sprite, isOwned: level > 0);
        Node.SetText("Lv", level > 0 ? $"Lv. {level}" : Texts.Get(NotOwnedText));
        // A relic that is not made shows the bonus of level 1 and nothing to compare it with; an
        // owned one shows its level and the next.
        Node.SetBonus("Description", _designRelic.GetContentsFunction(Math.Max(level, 1)) ?? [],
            level > 0 ? _designRelic.GetContentsFunction(level + 1) : null);
        // The pattern matches only when there is a price. Without one the row is drawn as complete
        // below.
        if (RelicRules.GetPrice(_designRelic._id, level) is var (price, rubiesPerUnit))
        {
            _rubyCost = RubyTopUp.GetCost(price, rubiesPerUnit);
            ShowMaterials(price);
            ShowButton(price, level == 0 ? MakeText : LevelUpText);
            return;
        }

        Node.SetActive("Count/Material", false);
        Node.SetIcon("Count/Foreground", "bar-experience");
        Node.SetGauge("Count", 0, 0);
        Node.SetText("Count", Texts.Complete);
        // Leftover materials put the sell button in place of the plain mark for the last level.
        if (Relics.GetSellList(_designRelic._id).Count > 0)
        {
            Node.ShowOnly("Buttons/SellBtn").Require<PriceButton>().ShowPlain();
        }
        else
        {
            Node.ShowOnly("Buttons/Max");
        }
    }

    /// <summary>
    /// Other states have no effect to play.
    /// </summary>
    public void Ack(AckState state)
    {
        if (state is AckState.RelicMake or AckState.RelicLevelUp)
        {
            var effect = state == AckState.RelicMake ? "Prefab_RelicGetEffect" : "Prefab_RelicLvUpEffect";
            AnchoredEffect.Play(Node.Require("EffectPosition"), effect);
        }
    }

    private void ShowMaterials(OrderedDictionary<int, long> price)
    {
        // The gauge follows the last item of the price alone: for 5 of one and 20 of another it
        // counts towards the 20. An empty price gives item 0 and a need of 0.
        var (itemId, need) = price.LastOrDefault();
        var owned = Global.Instance._inventory.GetCount(itemId);
        // With a need of 20, owning 19 shows the mana bar and owning 20 the experience bar.
        Node.SetIcon("Count/Foreground", owned < need ? "bar-mana" : "bar-experience");
        Node.SetGauge("Count", owned, need);
        Node.SetItemIcon("Count/Material", itemId);
    }

    private void ShowButton(OrderedDictionary<int, long> price, int captionText)
    {
        // Gems are offered only in an open group and when they cost something. An open group
        // without gem cost gets the material button, and a shut group the same button switched
        // off.
        if (IsOpen && _rubyCost > 0)
        {
            Node.ShowOnly("Buttons/RubyLvUp").SetText("", captionText);
            Node.SetButtonCost("Buttons/RubyLvUp", ItemIds.PaidGems, _rubyCost, "confirm");
            return;
        }

        var button = Node.ShowOnly("Buttons/LvUpBtn").Require<PriceButton>();
        button.Caption = Texts.Get(captionText);
        if (IsOpen)
        {
            button.Show(price);
        }
        else
        {
            button.ShowOff(Texts.Get(Texts.EarlierWorldFirst));
        }

        // IsReady depends on the Show or ShowOff just above, so it is read last.
        button.Node.SetActive("New", button.IsReady);
    }

    private void Request(bool isRuby, UIButton button)
    {
        // The level is read at sending: once a made relic is stored, the next press asks for a
        // level instead.
        if (Level == 0)
        {
            WebConnector.Add<WWWMakeRelic>().Send(req => (req._relicId, req._isRuby) = (_designRelic._id, isRuby), button);
        }
        else
        {
            WebConnector.Add<WWWLevelUpRelic>().Send(req => (req._relicId, req._isRuby) = (_designRelic._id, isRuby), button);
        }
    }
}
