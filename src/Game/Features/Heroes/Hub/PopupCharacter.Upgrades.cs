/*
 * Connects the controls shared by the upgrade tabs to the upgrade, equip and option managers.
 * InitUpgradeControls attaches the handlers once, and ShowUpgradeControls adapts the area whenever
 * a tab is chosen. The number of levels per press is stored as an option and pushed to the upgrade
 * views, while the preset in use is read back from UpgradeManager at each redraw. Opening a slot
 * and resetting both go through AskToPay, which sends the request only from its confirmation
 * callback.
 */
using System.Globalization;
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>The controls above both upgrade tabs: the hero banner, the levels per press, the presets and the reset.</summary>
public sealed partial class PopupCharacter
{
    private const int NothingToResetText = 20451;
    private const int OpenSlotText = 20457;
    private const int ResetText = 46145;
    private const int DefaultUpgradeCount = 1;

    private HeroBanner Banner => Node.Require<HeroBanner>("SubFunction/Banner");

    private Node UpgradeForm => Node.Require("SubFunction/Buttons/Upgrade");

    private Node PresetFilter => Node.Require("SubFunction/PreSetFilter");

    /// <summary>Rebuilds the rows of the upgrade tab, if one is shown.</summary>
    public void InitCurrentTab() => (_view as CharacterViewBase)?.SortList();

    public void UpdatePresetFilter()
    {
        var upgrades = UpgradeManager.Instance;
        foreach (var preset in PresetFilter.Children)
        {
            var slot = SlotOf(preset);
            var isOpen = upgrades.IsOpenSlot(Kind.Upgrade, slot);
            var price = FindSlotPrice(slot);
            // A slot that is neither open nor for sale is hidden whole, so its lock can't be
            // pressed. LockSlot depends on this when it takes the price as present.
            preset.SetActive(isOpen || price is not null);
            preset.SetActive("Choice", isOpen);
            preset.SetOn("Choice", slot == upgrades.GetSlot(Kind.Upgrade));
            if (preset.SetActive("Lock", !isOpen) && price is not null)
            {
                var (itemId, count) = price.First();
                preset.SetAmount("Lock", itemId, count);
            }
        }
    }

    /// <summary>
    /// The number is the node's name, so a choice named "10" means 10. A child with any other kind
    /// of name makes the parse throw.
    /// </summary>
    private static int NumberOf(Node choice) => int.Parse(choice.Name, CultureInfo.InvariantCulture);

    private static byte SlotOf(Node preset) => (byte)NumberOf(preset);

    private static Dictionary<int, long>? FindSlotPrice(byte slot) =>
        TableManager.Require<DesignGameConfig>().GetUpgradeOpenPrice(Kind.Upgrade, slot);

    private static void LockSlot(byte slot, UIButton button) => AskToPay(OpenSlotText, FindSlotPrice(slot)!, () =>
        WebConnector.Add<WWWOpenUpgradeSlot>().Send(req => (req._openType, req._slot) = (Kind.Upgrade, slot), button));

    private static void AskToPay(int questionId, IReadOnlyDictionary<int, long> price, Action pay)
    {
        // Just the first entry of the price is shown, and an empty price throws. For the reset,
        // ShowUpgradeControls prevents that by hiding the button when the price has no entries.
        var (itemId, count) = price.First();
        PopupBuyConfirm.Ask(questionId, itemId, count, pay);
    }

    private void InitUpgradeControls()
    {
        Banner.Show();
        foreach (var preset in PresetFilter.Children)
        {
            preset.OnClick("Choice", () => SelectPresetFilter(SlotOf(preset)));
            preset.OnClick("Lock", button => LockSlot(SlotOf(preset), button));
        }

        InitUpgradeCount();
    }

    private void InitUpgradeCount()
    {
        UpgradeForm.OnClick("", button => ChangeUpgradeCount(NumberOf(button.Node)));
        var stored = Option.GetOption(Option.OptionType.CharacterUpgradeCount, DefaultUpgradeCount);
        // A stored number that no button offers falls back to 1: with buttons 1, 10 and 100, a
        // stored 50 becomes 1, and ChangeUpgradeCount then saves that.
        ChangeUpgradeCount(UpgradeForm.Children.Any(choice => NumberOf(choice) == stored) ? stored : DefaultUpgradeCount);
    }

    private void ShowUpgradeControls()
    {
        Node.SetActive("SubFunction", _view is CharacterViewBase);
        if (_view is not CharacterViewBase view)
        {
            return;
        }

        var hasPresets = view.Type == Kind.Upgrade;
        PresetFilter.SetActive(hasPresets);
        Node.SetActive("SubFunction/Hint", !hasPresets);
        Node.SetActive("SubFunction/Buttons/Reset", hasPresets && UpgradeRules.GetResetPrice().Count > 0);
        UpdatePresetFilter();
        view.SortList();
    }

    private void ChangeUpgradeCount(int count)
    {
        Option.SetOption(Option.OptionType.CharacterUpgradeCount, count);
        foreach (var choice in UpgradeForm.Children)
        {
            choice.SetOn("", NumberOf(choice) == count);
        }

        // Hidden views are told too, so both upgrade tabs agree on the number when the player
        // switches.
        foreach (var view in _viewList.Values.OfType<CharacterViewBase>())
        {
            view.ChangeUpgradeCount(count);
        }
    }

    private void SelectPresetFilter(byte slot)
    {
        // Held levels belong to the slot that is left.
        HoldToLevel.FinishAllAround(Node);
        EquipManager.Instance.SetLastEquipPresetSlot(Equip.eType.Upgrade, slot);
        // The preset is also remembered for the world being fought in, but only if that is a
        // normal world.
        if (MainScene.CurrentBattle?._designWorld is { } world && world.IsNormalWorld())
        {
            EquipManager.Instance.SaveEquipPresetWorld(Equip.eType.Upgrade, world);
        }

        UpdatePresetFilter();
        InitCurrentTab();
        UpdateCurrency();
        Banner.Show();
        MainScene.InvokeUpdateRefreshUser();
    }

    private void AskReset(UIButton button)
    {
        // Holds are finished first, so that the check below doesn't run in the middle of one.
        HoldToLevel.FinishAllAround(Node);
        if (!UpgradeManager.Instance.IsPossibleReset(Kind.Upgrade))
        {
            InstanceMsg.AddMsg(NothingToResetText);
            return;
        }

        // Read before the question is asked, so the reset applies to the slot in use at that
        // moment.
        var slot = UpgradeManager.Instance.GetSlot(Kind.Upgrade);
        AskToPay(ResetText, UpgradeRules.GetResetPrice(), () =>
            WebConnector.Add<WWWResetUpgrade>().Send(req => (req._resetType, req._slot) = (Kind.Upgrade, slot), button));
    }
}
