/*
 * Switches between two roots under one tab bar: the shelf, refilled for each equipment slot, and
 * the pattern view. SelectFilter gets the tab's name, activates one root and fills it, then
 * refreshes the marks and the currency bar. Tab names are the Slot names plus "Pattern", which is
 * why Enum.Parse can turn the others back into slots. InitPopup sets up both views before the tab
 * bar, since SelectFilter uses them.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;

namespace Brimoth;

/// <summary>The equipment screen: a tab for each slot, with the slot's bonus above its pieces, and one for the patterns.</summary>
public sealed class PopupEquipment : PopupBase
{
    private const string PatternTab = "Pattern";

    private static readonly Slot[] Slots = [Slot.Weapon, Slot.Armor, Slot.Accessory, Slot.Charm];

    /// <summary>
    /// Slot.Max means that no slot tab has been opened yet, as when the screen starts on the
    /// patterns. The last slot is kept while the pattern tab is shown.
    /// </summary>
    private Slot _curFilter = Slot.Max;
    private TabBar _tabs = null!;
    private EquipmentShelf _shelf = null!;
    private EquipmentViewPattern _equipmentViewPattern = null!;

    /// <summary>
    /// Read from the node itself, so SelectFilter has to switch the roots before it calls
    /// InitAutoCurrency.
    /// </summary>
    private bool ShowsPatterns => _equipmentViewPattern.Node.ActiveSelf;

    public void InitPopup(bool isPattern)
    {
        _equipmentViewPattern = Node.Require("PartternRoot").Add<EquipmentViewPattern>();
        _equipmentViewPattern.Init();
        _shelf = Node.Require<EquipmentShelf>("EquipmentRoot/Shelf");
        _shelf.Init(InitAutoCurrency, UpdateEquipmentBonus);

        _tabs = Node.Require<TabBar>("Filter");
        _tabs.Init(SelectFilter, isPattern ? PatternTab : nameof(Slot.Weapon));
        InitAutoCurrency(null);
        UpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name != "Close")
        {
            return false;
        }

        // On a slot tab the screen closes only when CloseDetail returns false; on the pattern tab
        // the shelf is not asked.
        if (ShowsPatterns || !_shelf.CloseDetail())
        {
            Close();
        }

        return true;
    }

    public override void UpdateItem()
    {
        // A hidden shelf can be skipped, because ChangeTab makes its list anew when the player
        // returns to a slot.
        if (!ShowsPatterns && _curFilter != Slot.Max)
        {
            UpdateCardList();
        }
    }

    /// <summary>The battle goes on behind the screen, and may unlock a tab.</summary>
    public override void UpdateNew()
    {
        var stages = StageManager.Instance;
        Lock(nameof(Slot.Accessory), stages.IsOpenAccessory(), "openMenu_Accessory");
        Lock(nameof(Slot.Charm), stages.IsOpenCharm(), "openMenu_Charm");
        Lock(PatternTab, stages.IsOpenPattern(), "openMenu_pattern");
        UpdateEquipNew();

        void Lock(string tab, bool isOpen, string stageKey) => _tabs.SetLock(tab, isOpen, TableManager.GameConfig(stageKey, 0));
    }

    public override void PopupCloseCall()
    {
        // Clears the marks even if the pattern tab was never opened. It comes before the menu's
        // check, so that HasNews no longer counts them there.
        PatternManager.Instance.ClearNew();
        GlobalMenu.Instance?.IsNewGlobalMenu();
        Global.Instance.ApplyBattleStat(isPopup: true);
    }

    public EquipmentViewPattern GetPatternView() => _equipmentViewPattern;

    public void UpdateCardList() => _shelf.UpdateCardList();

    public void AckEquipment() => _shelf.AckEquipment();

    public void AckExpandLevel() => _shelf.AckExpandLevel();

    private void SelectFilter(string select)
    {
        var isPattern = Node.SetActive("PartternRoot", select == PatternTab);
        Node.SetActive("EquipmentRoot", !isPattern);
        if (isPattern)
        {
            ShowPatterns();
        }
        else
        {
            ChangeTab(Enum.Parse<Slot>(select));
        }

        UpdateEquipNew();
        InitAutoCurrency(null);
    }

    private void ShowPatterns()
    {
        _equipmentViewPattern.MakeEquip();
        _equipmentViewPattern.MakeList();
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.Pattern_Check, 1);
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_Pattern);
    }

    private void ChangeTab(Slot slot)
    {
        // Set before the shelf is filled, because its callback UpdateEquipmentBonus reads
        // _curFilter.
        _curFilter = slot;
        Node.ShowOnly($"EquipmentRoot/EquipmentBonus/Picture/{slot}");
        _shelf.MakeList(slot);
        if (slot == Slot.Charm)
        {
            Option.UpdateNewCharm();
        }
    }

    private void UpdateEquipNew()
    {
        foreach (var slot in Slots)
        {
            // A bargain is marked as on its card, so that the player finds what is meant. It is too small a gain for a red dot.
            var isNew = EquipmentManager.Instance.IsNewCheck(slot);
            // Either reason shows the mark, and newness picks its look: a slot with both a new
            // piece and a bargain gets the red dot, a bargain alone the arrow.
            _tabs.SetNew(slot.ToString(), isNew || EquipmentManager.Instance.HasBargain(slot), isNew ? TabBar.RedDot : TabBar.UpArrow);
        }

        // Can be true without any new pattern, when an owned one fits an empty place; it is false
        // until patterns are open.
        _tabs.SetNew(PatternTab, PatternManager.Instance.HasNews());
    }

    /// <summary>
    /// The shelf may name the items to show; null falls back to those of the equipment table. The
    /// pattern tab ignores the argument.
    /// </summary>
    private void InitAutoCurrency(IEnumerable<int>? needItems) => Node.Require<CurrencyBar>("MoneyPosition").Show(ShowsPatterns
        ? TableManager.Require<DesignPatternLevel>()._needTypeList
        : needItems ?? TableManager.Require<DesignEquipment>()._needTypeList);

    private void UpdateEquipmentBonus()
    {
        var levels = TableManager.Require<DesignEquipmentBonusLevel>();
        var points = EquipmentManager.Instance.GetEquipmentBonusPoint(_curFilter);
        if (levels.GetLevel(_curFilter, points) is not { } row)
        {
            return;
        }

        // The last three numbers are the points, the previous level's needEXPValue and this
        // level's own. With 100 on the previous row and 250 on this one, 180 points are passed
        // with 100 and 250. The first level starts from 0, and the last passes null as its end.
        BonusLevelPanel.Show(
            Node.Require("EquipmentRoot/EquipmentBonus"), Texts.Format(levels.GetBonusName(_curFilter), row.level),
            row._contentsFunctionData, points, row.PrevLevel()?.needEXPValue ?? 0, row.NextLevel() is null ? null : row.needEXPValue);
    }
}
