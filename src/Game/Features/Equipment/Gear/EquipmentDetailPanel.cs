/*
 * Shows one piece for the shelf and turns presses into popups, requests or levels. Init must run
 * before Show, as it finds the header, the hold and the tools. Show switches to another piece,
 * while Refresh redraws the present one with ownership, level and price read afresh from
 * EquipmentManager. Levels run ahead of the server: AsyncLevelUp books the price and raises the
 * record, and RequestAsync sends that record.
 */
using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// One piece with its bonuses now and next, and the buttons that wear and grow it ("Equipment/Detail"). The layouts for egos
/// and artifacts hide what these don't have.
/// </summary>
public sealed class EquipmentDetailPanel : Component
{
    private const int NotOwnedToWearText = 46114;
    private const int EnchantLevelText = 820001;
    private const int FromAltarLevelText = 830501;
    private const int NotToSplitText = 820013;
    private const float WaitingAlpha = 0.65f;

    /// <summary>The small buttons, for what is owned.</summary>
    private static readonly string[] Tools = ["GradeUpBtn", "DivideBtn", "GradeLockBtn"];

    /// <summary>
    /// A slot that is missing here has no mission that follows the level reached, and ReportLevelUp
    /// then only adds to the two counters.
    /// </summary>
    private static readonly Dictionary<Slot, TYPE> LevelCriteria = new()
    {
        [Slot.Weapon] = TYPE.Weapon_Grade_Level_Target,
        [Slot.Armor] = TYPE.Armor_Grade_Level_Target,
        [Slot.Accessory] = TYPE.Accessory_Grade_Level_Target,
    };

    private EquipmentShelf _shelf = null!;
    private DesignEquipment.Data _row = null!;
    private DetailHeader _header = null!;
    private HoldToLevel _hold = null!;
    /// <summary>
    /// Made by the first Refresh and updated from then on, also when another piece is shown.
    /// </summary>
    private EquipmentCard? _card;

    /// <summary>Those that this layout has.</summary>
    private List<Node> _tools = [];

    private static EquipmentManager Manager => EquipmentManager.Instance;

    private int ItemId => _row._itemId;

    private bool IsOwned => Manager.IsHeld(ItemId);

    /// <summary>
    /// Without a record this is 0 for a charm and 1 for other pieces.
    /// </summary>
    private int Level => _row.BonusLevel(Manager.GetEquipment(ItemId));

    /// <summary>
    /// The price of going from Level to the one after it, so it changes as soon as the level is
    /// raised.
    /// </summary>
    private long LevelUpCost => _row.GetLevelUpCost(Manager.GetEquipment(ItemId), Level);

    private Node EffectPosition => _header.Node.Require("EffectPosition");

    public void Init(EquipmentShelf shelf)
    {
        _shelf = shelf;
        _header = Node.Require<DetailHeader>("Header");
        _hold = HoldToLevel.Add(Node.Require("Buttons/LvUpBtn"), AsyncLevelUp, RequestAsync);
        // This must be read before the first Refresh switches the tools: one that is inactive in
        // the layout is left out here, and so is not switched on later for an owned piece.
        _tools = [.. Tools.Select(name => Node.Require(name)).Where(tool => tool.ActiveSelf)];
        Node.OnClick("Buttons/EquipBtn", Wear);
        // The handlers read the row when pressed, so wiring them once serves whichever piece is
        // shown.
        Node.OnClick("Buttons/ExpandBtn", () => PopupManager.Open<PopupEquipmentExpandLevel>().InitPopup(_shelf, ItemId));
        Node.OnClick("Buttons/Enchant", () => PopupManager.Open<PopupEquipmentEnchant_Charm>().InitPopup(_shelf, _row));
        Node.OnClick("GradeUpBtn", () => PopupEquipmentUpgrade.OpenIfAllowed(_shelf, _row));
        Node.OnClick("GradeLockBtn", ToggleGradeLock);
        Node.Require<PriceButton>("DivideBtn").OnPay(_ => PopupManager.Open<PopupEquipmentDivide>().InitPopup(ItemId));
    }

    public void Show(DesignEquipment.Data row)
    {
        // The levels of a running hold belong to the piece that was shown until now.
        _hold.Finish();
        _row = row;
        AnchoredEffect.Stop(EffectPosition);

        var item = TableManager.Require<DesignItem>().Require(ItemId);
        _header.Show(Texts.Get(item._name), item._grade, Texts.Get(item._description));
        if (!row._isEgoGrade)
        {
            // The condition refuses a next piece that is an ego, or a next grade that the altar
            // still keeps closed. An ego itself gets no arrows bound.
            _shelf.BindArrows(_header.Node, row, next => Manager.IsGradeUp(row) && !next._isEgoGrade);
        }

        Refresh();
    }

    public void Refresh()
    {
        // False for a piece without a record, which therefore still shows its next bonuses.
        var isMax = Manager.IsMaxLevel(ItemId);
        _card = _card is null ? EquipmentCards.Add(_header.CardHolder, ItemId) : EquipmentCards.Update(_card, ItemId);
        ShowLevel(isMax);
        Node.Require<BonusLines>("EquipStat")
            .Show(_row.GetEquipContentsFunction(Level), isMax ? null : _row.GetEquipContentsFunction(Level + 1));
        Node.Require<BonusLines>("HaveStat").Show(_row.GetContentsFunction(Level), isMax ? null : _row.GetContentsFunction(Level + 1));
        ShowWaiting(Manager.IsAboveAltar(_row));
        ShowGrowthButton(isMax);
        ShowOtherButtons();
    }

    public void PlayEquipEffect() => AnchoredEffect.Play(EffectPosition, "Prefab_EquimentEquip");

    public void PlayExpandEffect() => AnchoredEffect.Play(EffectPosition, "Prefab_EquipmentExpandLevelEffect");

    // ---- Showing

    private void ShowLevel(bool isMax)
    {
        // Ownership is asked first, since a piece that is not owned would otherwise show the level
        // assumed for a missing record.
        if (!IsOwned)
        {
            _header.ShowNotOwned();
        }
        else if (_row.IsCharm())
        {
            _header.ShowLevel(Texts.Format(EnchantLevelText, Level), isMax ? "" : $"+{Level + 1}");
        }
        else
        {
            _header.ShowLevel(Level, !isMax);
        }
    }

    /// <summary>The bonuses for owning the piece are grey until the altar is high enough for them.</summary>
    private void ShowWaiting(bool isWaiting)
    {
        Node.Require<UIPanel>("HaveStat/ScrollView").Alpha = isWaiting ? WaitingAlpha : 1;
        Node.SetActive("HaveStat/Later", isWaiting);
        Node.SetText("HaveStat/Later", FromAltarLevelText, _row._openAltarLevel);
    }

    private void ShowGrowthButton(bool isMax)
    {
        // One of three buttons remains: a charm has Enchant, a piece at its last level with a
        // further expansion has ExpandBtn, and the rest have LvUpBtn. At level 100 of 100 without
        // an expansion, LvUpBtn stays and shows the maximum.
        var canExpand = Node.SetActive("Buttons/ExpandBtn", !_row.IsCharm() && isMax && Manager.IsExpandLevel(ItemId));
        Node.SetActive("Buttons/Enchant", _row.IsCharm());
        Node.SetActive("Buttons/LvUpBtn", !_row.IsCharm() && !canExpand);

        Node.SetActive("Buttons/LvUpBtn/New", Manager.IsBargain(_row));
        var button = Node.Require<PriceButton>(_row.IsCharm() ? "Buttons/Enchant" : "Buttons/LvUpBtn");
        // The maximum goes before the other cases, so no price is shown for a level that can't be
        // reached.
        if (isMax)
        {
            button.ShowMax();
        }
        else if (_row.IsCharm())
        {
            button.ShowPlain();
        }
        else if (IsOwned)
        {
            button.Show(_row._needItemType, LevelUpCost);
        }
        else
        {
            button.ShowOff(Texts.Get(Texts.NotOwned));
        }
    }

    private void ShowOtherButtons()
    {
        _tools.ForEach(tool => tool.SetActive(IsOwned));
        Node.SetActive("Source", !IsOwned && !_row._isEgoGrade);
        // IsOwned asks only for an inventory entry, so the copies are counted separately. The item
        // must also have something to be split into.
        var canSplit = Global.Instance._inventory.GetCount(ItemId) > 0
            && TableManager.Require<DesignItem>().Require(ItemId)._sellItemType > 0;
        Node.Require<WearButton>("Buttons/EquipBtn").Show(Manager.IsEquip(ItemId), IsOwned);
        Node.SetActive("Buttons/EquipBtn/New", Manager.IsBetterThanWorn(_row));
        Node.SetActive("GradeUpBtn/New", Manager.IsReadyToUpgrade(_row));
        Node.Require<PriceButton>("DivideBtn").ShowPlain(canSplit, Texts.Get(NotToSplitText));
        Node.SetOn("GradeLockBtn", IsOwned && Manager.IsGradeLocked(ItemId));
    }

    // ---- Acting

    private void Wear(UIButton button)
    {
        // Both refusals share this branch, and ownership picks the message: an owned piece can
        // only be here because it is worn.
        if (!IsOwned || Manager.IsEquip(ItemId))
        {
            InstanceMsg.AddMsg(IsOwned ? Texts.AlreadyInUse : NotOwnedToWearText);
            return;
        }

        WebConnector.Add<WWWEquipment>().Send(req => req._itemId = ItemId, button);
    }

    private void ToggleGradeLock(UIButton button)
    {
        if (!IsOwned)
        {
            InstanceMsg.AddMsg(Texts.NotOwned);
            return;
        }

        var itemLock = Global.Instance._inventory.GetItemLock(ItemLock.Type.EquipmentUpgrade, ItemId);
        // The lock is flipped before the request goes out, and the list is redrawn without waiting
        // for the answer.
        itemLock._isLock = !itemLock._isLock;
        WebConnector.Add<WWWUpdateItemLock>().Send(req => req._data = itemLock, button);
        _shelf.UpdateCardList();
    }

    /// <summary>
    /// Gains one level and returns true, or returns false with nothing raised.
    /// </summary>
    private bool AsyncLevelUp()
    {
        if (!IsOwned)
        {
            InstanceMsg.AddMsg(Texts.NotOwned);
            return false;
        }

        // The limit is checked before booking, so a piece at its last level books nothing. Booking
        // must also precede RaiseLevel: at level 5 it takes the price from 5 to 6, but after the
        // raise LevelUpCost would give that from 6 to 7.
        if (Level >= Manager.GetMaxLevel(ItemId) || !HoldToLevel.TryBook(_row._needItemType, LevelUpCost))
        {
            return false;
        }

        Manager.RaiseLevel(ItemId);
        ReportLevelUp();
        AnchoredEffect.Play(EffectPosition, "Prefab_EquimentLvUPEffect");
        // The shelf and the panel are updated after the raise, because both bonuses and price
        // depend on the new level.
        _shelf.AckLevelUp(_row);
        Refresh();
        return true;
    }

    private void ReportLevelUp()
    {
        if (_row._slot == Slot.Artifact)
        {
            return;
        }

        var missions = MissionProgressManager.Instance;
        missions.AddMissionProgress(TYPE.Equip_LevelUp, 1);
        missions.AddMissionProgress(TYPE.Equip_LevelUp_Target, 1, (int)_row._slot);
        if (LevelCriteria.TryGetValue(_row._slot, out var criteria))
        {
            missions.UpdateMissionFixProgress(criteria);
        }
    }

    /// <summary>
    /// The record carries the level reached, so one request can cover several levels. It is looked
    /// up by the piece shown at that moment, which is why Show finishes the hold before it changes
    /// the row. RaiseLevel has put a record even for a piece that had none.
    /// </summary>
    private void RequestAsync(UIButton button) =>
        WebConnector.Add<WWWLevelUpEquipment>().Send(req => req._equipment = Manager.GetEquipment(ItemId)!);
}
