/*
 * Keeps one level's design row in _row and draws the screen from how far that row lies from the
 * hero's own level. InitPopup stores the hero's index and picks the first row; the arrows only
 * swap the row, while OnEquip and OnEnchant return to the hero's next level. Filling a slot runs
 * from SelectItem through the item's popup to OnSelectItem, which sends the request, and
 * _selectEquipSlot carries the slot between the two. InitPopup has to run first, since the drawing
 * and the arrows read _row.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>Enchants a hero: each level has slots to fill with items. The arrows show passed and coming levels.</summary>
public sealed class PopupCharacterEnchant : PopupBase
{
    private const int NoSuchLevelText = 46082;
    private const int FillSlotsText = 46083;
    private const int PassedText = 46084;
    private const int NotReachedText = 46085;

    private static readonly Color Faint = new(1, 1, 1, 0.4f);

    private long _characterIdx;

    /// <summary>The level that is shown.</summary>
    private DesignCharacterEnchant.Data _row = null!;

    /// <summary>The slot that is being filled, from 1.</summary>
    private int _selectEquipSlot;

    /// <summary>By slot.</summary>
    private readonly Dictionary<int, ItemCard> _cards = [];

    private static Inventory Inventory => Global.Instance._inventory;

    /// <summary>Looked up each time: answers replace the record.</summary>
    private Character Hero => Inventory._char.Get(_characterIdx)!;

    /// <summary>Below 0 for a level that is passed, 0 for the next one.</summary>
    private int LevelsAhead => _row._enchantLevel - (Hero._enchantLevel + 1);

    /// <summary>The level that is shown is the hero's own, and none follows it.</summary>
    private bool IsLast => Hero.GetDesignCharacterEnchantNext() is null && _row._enchantLevel == Hero._enchantLevel;

    public void InitPopup(Character character)
    {
        _characterIdx = character._idx;
        var info = Node.Require("CharacterInfo");
        info.SetText("Name", character.GetName());
        info.SetIcon("Fame", character.GetDesignCharacterFame()?._textSprite);
        ShowNextLevel();
    }

    /// <summary>The battle behind the screen may bring what a slot needs.</summary>
    public override void UpdateItem()
    {
        foreach (var slot in _cards.Keys)
        {
            ShowNeed(slot);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "LeftButton":
                ShowLevel(_row._enchantLevel - 1);
                return true;
            case "RightButton":
                ShowLevel(_row._enchantLevel + 1);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The item's popup has confirmed the choice.</summary>
    public void OnSelectItem()
    {
        // Slots count from 1 and the list from 0, so slot 1 reads entry 0.
        var itemId = _row._needItemType[_selectEquipSlot - 1];
        // Checked again, so a stock that shrank while the item's popup was open stops the request.
        // The item is sought in _item first, then in _itemMoney; when neither holds it, nothing is
        // sent.
        if (HasEnough(_selectEquipSlot) && (Inventory._item.Get(itemId) ?? Inventory._itemMoney.Get(itemId)) is { } item)
        {
            WebConnector.Add<WWWEquipItemCharacter>()
                .Send(req => (req._char, req._equipSlot, req._item) = (Hero.Copy(), _selectEquipSlot, item));
        }
    }

    /// <summary>The slot is filled.</summary>
    public void OnEquip(int slot)
    {
        // The redraw comes before the effect, because ShowSlot names each grid node after its slot
        // and the path below relies on it: slot 2 is found at Condition/Grid/2/ItemPotion.
        ShowNextLevel();
        Node.Require<HeroHome>("Home").Cheer();
        AnchoredEffect.Play(Node.Require($"Condition/Grid/{slot}/ItemPotion"), "Prefab_EquimentEquip");
    }

    public void OnEnchant()
    {
        // The celebration prints the hero's level as it stands, so the inventory must already hold
        // the raised level when this is called.
        PopupManager.Open<PopupFxCharacterEnchant>().InitPopup(Hero);
        ShowNextLevel();
    }

    /// <summary>Shows the current level when it is the highest.</summary>
    private void ShowNextLevel()
    {
        // The hero's current row is the fallback when no next one exists. If both are missing this
        // throws, so _row is never left null.
        _row = Hero.GetDesignCharacterEnchantNext() ?? Hero.GetDesignCharacterEnchant()
            ?? throw new InvalidOperationException($"The hero {Hero._designId} has no enchant levels.");
        Node.Require<HeroHome>("Home").Show(Hero);
        UpdateInformation();
    }

    private DesignCharacterEnchant.Data? FindRow(int level) => TableManager.Require<DesignCharacterEnchant>().GetData(_row._type, level);

    private void ShowLevel(int level)
    {
        if (FindRow(level) is not { } row)
        {
            InstanceMsg.AddMsg(NoSuchLevelText);
            return;
        }

        _row = row;
        UpdateInformation();
    }

    private void UpdateInformation()
    {
        var info = Node.Require("EnchantInfo");
        // For a hero at level 3, row 5 gives 5 - (3 + 1) = 1 and is locked, row 4 gives 0 and can
        // be filled, and row 3 gives -1 and counts as passed.
        info.SetActive("Lock", LevelsAhead > 0);
        info.SetText("Level/NowLevel", $"+{_row._enchantLevel - 1}");
        info.SetText("Level/AfterLevel", $"+{_row._enchantLevel}");
        info.SetActive("Level", !IsLast);
        if (info.SetActive("Last", IsLast))
        {
            info.SetText("Last", $"+{_row._enchantLevel}");
        }

        info.SetOn("Resource", LevelsAhead < 0).SetText("", TableManager.GetContentsFunctionDesc(_row._contentsFunction));

        // The smaller count keeps slot - 1 inside _needItemType. A level without items shows 0 / 0
        // in white, because 0 < 0 is false.
        var slots = Enumerable.Range(1, Math.Min(DesignCharacterEnchant._equipSlot, _row._needItemType.Count)).ToList();
        var done = slots.Count(IsDone);
        Node.SetText("Condition/Condition_Num", $"{done} / {slots.Count}").Color = done < slots.Count ? NodeSetters.Lacking : Color.White;
        Node.FillGrid("Condition/Grid", Node.Require("Condition/CharacterEnchant_Item"), slots, ShowSlot);
        ShowArrow("LeftButton", _row._enchantLevel - 1);
        ShowArrow("RightButton", _row._enchantLevel + 1);
        ShowEnchantButton();
    }

    /// <summary>Grey at either end, where a press only says so.</summary>
    private void ShowArrow(string button, int level)
    {
        var color = FindRow(level) is null ? Faint : Color.White;
        Node.SetColor(button, color);
        Node.SetColor($"{button}/Arrow", color);
    }

    /// <summary>
    /// IsEquip takes a slot but no level, so it is asked just for the next level; a passed level
    /// counts as full and a later one as empty.
    /// </summary>
    private bool IsDone(int slot) => LevelsAhead < 0 || (LevelsAhead == 0 && Hero.IsEquip(slot));

    private bool HasEnough(int slot) => CheckConsume.CheckConsumeResult([_row.GetPrice(slot)]);

    /// <summary>
    /// Not the opposite of IsDone: on a level further ahead a slot is neither done nor fillable.
    /// </summary>
    private bool IsFillable(int slot) => LevelsAhead == 0 && !Hero.IsEquip(slot);

    private void ShowSlot(Node node, int slot)
    {
        // Made from the design table for display; OnSelectItem looks up the owned item to send.
        var item = TableManager.Require<DesignItem>().Require(_row._needItemType[slot - 1]).MakeItem();
        var card = ItemCard.Add(node.Require("ItemPotion"), item, baseTouch: false, isCondtion: false);
        _cards[slot] = card;
        ShowNeed(slot);
        card.SetImageBlind(!IsDone(slot));
        node.SetActive("Done", IsDone(slot));
        node.Name = slot.ToString(CultureInfo.InvariantCulture);
        node.SetOn("Bonus", IsDone(slot)).SetText("", TableManager.GetContentsFunctionDesc(_row._needItemContentsFunction[slot - 1]));
        node.OnClick("", () => SelectItem(slot, item));
    }

    private void ShowNeed(int slot)
    {
        if (IsFillable(slot))
        {
            _cards[slot].EnchantCharacter(HasEnough(slot), Num.ToInt(_row.GetPrice(slot).Value));
        }
    }

    private void ShowEnchantButton()
    {
        var button = Node.Require<PriceButton>("Enchant");
        // Hero is read when the button is pressed, so the request carries the record of that
        // moment, not the one of this redraw.
        button.OnPay(pressed => WebConnector.Add<WWWUpEnchantCharacter>().Send(req => req._char = Hero.Copy(), pressed));
        if (IsLast)
        {
            button.ShowMax();
            return;
        }

        // The text is handed over even when the button can be pressed, which takes both the next
        // level and the hero's own IsEnchant.
        var reasonText = LevelsAhead switch { < 0 => PassedText, 0 => FillSlotsText, > 0 => NotReachedText };
        button.ShowPlain(LevelsAhead == 0 && Hero.IsEnchant(), Texts.Get(reasonText));
    }

    private void SelectItem(int slot, Item item)
    {
        // A slot looks empty until the answer comes, and must not be filled twice.
        if (!IsFillable(slot) || WebConnector.IsReq<WWWEquipItemCharacter>())
        {
            return;
        }

        // Set before the popup opens, because OnSelectItem is given no slot and reads this one.
        _selectEquipSlot = slot;
        var detail = PopupManager.Open<PopupItemInfoNormal>();
        if (HasEnough(slot))
        {
            detail.InitPopupSelect(item);
        }
        else
        {
            detail.InitPopupNormal(item);
        }
    }
}
