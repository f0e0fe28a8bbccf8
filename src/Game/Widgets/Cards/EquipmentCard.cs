/*
 * Draws a piece of equipment, owned or not, with the count of its copies. Set takes the player's
 * own item, or makes one from the item table, and passes it to SetCard, which stores it, finds its
 * rows in InitData and draws in UpdateInfo. Drawing doesn't touch level, enchantment and the other
 * marks: the caller sets them afterwards. SetLevel reads the "NotHave" mark, so NotHave has to be
 * called before it.
 */
namespace Brimoth;

/// <summary>A piece of equipment: grade, level, enchantment, and the copies gathered towards the next grade.</summary>
public sealed class EquipmentCard : BaseCard
{
    private static readonly SpriteData PlainBackground = new() { _folder = "Common/", _atlas = "Prefab_Common", _image = "icon_base_01" };

    private DesignItem.Data? _designItem;
    private DesignItemGrade.Data? _designItemGrade;
    private DesignItemSubGrade.Data? _designItemSubGrade;
    private DesignEquipment.Data? _designEquipment;
    /// <summary>
    /// SetCard leaves the level and the enchantment alone, so a card that gets another item keeps
    /// the old numbers until they are set again.
    /// </summary>
    private int _level = 1;
    private int _enchant;

    /// <summary>
    /// Asks the inventory anew at each use, and needs a filled card, since it reads the data
    /// without a check.
    /// </summary>
    private bool IsOwned => Inventory._itemMoney.Find(_data!._designId) is not null;

    public static EquipmentCard Add(Node parent, int itemId) => Set(Create<EquipmentCard>(parent, "Prefab_ItemEquipmentCard"), itemId);

    public static EquipmentCard Set(EquipmentCard card, int itemId)
    {
        var owned = Inventory._itemMoney.Find(itemId);
        card.SetCard(owned ?? TableManager.Get<DesignItem>()?.MakeItem(itemId));
        card.NotHave(owned is null);
        return card;
    }

    /// <summary>Removes the item cards that stand in for equipment; equipment cards stay.</summary>
    public static void Remove(Node parent) => ItemCard.Remove(parent);

    public override void InitData()
    {
        var item = _data as Item;
        _designItem = item?.GetDesignItem();
        _designItemGrade = item?.GetDesignItemGrade();
        _designItemSubGrade = item?.GetDesignItemSubGrade();
        _designEquipment = TableManager.Get<DesignEquipment>()?.FindDataFromItemId(_designItem?._id ?? 0);
    }

    public override void UpdateInfo()
    {
        if (!ShowState() || _designItem is not { } row)
        {
            return;
        }

        // ShowBackground hides a plate whose picture is inactive, so a row without a background
        // gets the plain one, here and behind the count.
        var background = row._background.IsActive ? row._background : PlainBackground;
        ShowBackground("On/Background", background, row._bgGradientTop, row._bgGradientBottom);
        Node.SetIcon("On/EquipmentCount/Background", background);
        ShowPicture("On/Image", row._sprite);
        Node.SetText("On/EquipmentGrade/Label", _designItemGrade?._name ?? 0).Color = _designItemGrade?._textColor ?? Color.White;
        // An item without an equipment row still shows its sub-grade; only an ego grade suppresses
        // it.
        Node.SetActive("On/EquipmentSubGrade", _designItemSubGrade is not null && _designEquipment is not { _isEgoGrade: true });
        Node.SetText("On/EquipmentSubGrade/Label", _designItemSubGrade?._name ?? 0);
        ShowProgress(_data!._count);
    }

    /// <summary>
    /// The press counts as handled even when no callback is set.
    /// </summary>
    public override bool LongTouch()
    {
        base.LongTouch();
        return true;
    }

    public int GetLevel() => _level;

    public void SetLevel(int level)
    {
        _level = level;
        ShowTag("On/EquipmentLv", $"Lv.{level}");
        // ShowTag has just switched the tag on, so this must come after it to hide level 0 and the
        // level of equipment that isn't owned.
        Node.SetActive("On/EquipmentLv", level > 0 && !Node.Require("On/NotHave").ActiveSelf);
    }

    public int GetEnchant() => _enchant;

    public void SetEnchant(int enchant)
    {
        _enchant = enchant;
        Node.SetText("On/Enchant", $"{enchant}");
        Node.SetActive("On/Enchant", enchant > 0);
    }

    /// <summary>The count alone, without the way to the next grade.</summary>
    public void SetHaveCount() => ShowCount(0, PieceColors.Enough, Short(_data!._count));

    public void NotHave(bool isNotHave) => Node.SetActive("On/NotHave", isNotHave);

    public void Equip(bool isEquip) => Node.SetActive("On/Equip", isEquip);

    public void SetNew(bool isNew) => Node.SetActive("On/New", isNew);

    /// <summary>Its next levels cost next to nothing.</summary>
    public void SetBargain(bool isBargain) => Node.SetActive("On/Bargain", isBargain);

    public bool IsNew() => Node.Require("On/New").ActiveSelf;

    public DesignItem.Data? GetDesignItem() => _designItem;

    public DesignEquipment.Data? GetDesignEquipment() => _designEquipment;

    /// <summary>
    /// With 3 copies of 5 needed the bar stands at 0.6 and the text is "3/5"; from 5 on it takes
    /// the colour for enough. The last grade, or a need of 0, shows the count alone, which also
    /// avoids dividing by 0.
    /// </summary>
    private void ShowProgress(long count)
    {
        if (_designEquipment is { _needUpgradeCount: > 0 and var needed } && _designEquipment.GetNext(1) is not null)
        {
            ShowCount((float)count / needed, count < needed ? PieceColors.Gathering : PieceColors.Enough, $"{Short(count)}/{Short(needed)}");
        }
        else
        {
            SetHaveCount();
        }
    }

    /// <summary>
    /// Equipment that isn't owned loses its bar and shows the dimmed "Not owned" text, whatever
    /// text was passed in.
    /// </summary>
    private void ShowCount(float share, Color color, string text)
    {
        Node.SetActive("On/EquipmentCount/Graph", IsOwned);
        Node.Require<UISlider>("On/EquipmentCount/Graph").Value = share;
        Node.SetColor("On/EquipmentCount/Graph/Foreground", color);
        Node.SetText("On/EquipmentCount/Count", IsOwned ? text : NotOwned).Color = IsOwned ? Color.White : Dim;
    }
}
