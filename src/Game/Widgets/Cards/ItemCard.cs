/*
 * Draws an item on a card and opens its details on a tap or a long press. SetCard of the base
 * class stores the item, then InitData finds its table row and UpdateInfo draws plate, pictures
 * and count. The count lies on an overlay that the first drawing of a filled card creates and
 * later ones reuse, so methods that change the count have no effect before that. Marks such as
 * "Sale" or "SoldOut" aren't part of a redraw and stay until they are set again.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>The card of an item: rewards, costs, goods, inventory, mail.</summary>
public class ItemCard : BaseCard
{
    private const int DetailOverOffer = 50;
    /// <summary>
    /// Width of the count label at normal scale; NeedWidth is the wider one for "owned / needed".
    /// </summary>
    private const int CountWidth = 108;
    private const int NeedWidth = 132;
    private const string Red = "[FF0000]";

    /// <summary>
    /// The "Prohibition" and "NeedMaterial" marks have a picture of their own, so each gets the
    /// item's sprite too.
    /// </summary>
    private static readonly string[] Pictures = ["On/Image", "On/Prohibition/Image", "On/NeedMaterial/Image"];
    private static readonly Color Grey = Util.GetColor(94, 94, 94);

    protected DesignItem.Data? _designItem;

    /// <summary>The overlay with the count, and the frame of what passive skills need; each made once.</summary>
    private Node? _addInfo;
    private Node? _passiveSkillBG;

    /// <summary>
    /// Null until a filled card is first drawn.
    /// </summary>
    private UILabel? _count;
    private bool _isTouchLock;

    /// <summary>This card names the sub-grade of the equipment that it shows.</summary>
    private bool _hasSubGrade;

    /// <summary>A hero piece shows how far it is to the hero.</summary>
    private bool _isCondition;

    private Item? Item => GetState() ? (Item)_data! : null;

    /// <summary>What the player has of this item.</summary>
    private long OwnedCount => Inventory.GetCount(_data?._designId ?? 0);

    // ---- Making

    /// <summary>With <paramref name="baseTouch"/> a tap opens the item's details.</summary>
    public static ItemCard Add(Node parent, Item? data, bool baseTouch, bool isCondtion)
    {
        var card = Create<ItemCard>(parent, "Prefab_ItemCard");
        if (baseTouch)
        {
            card.InitBaseTouch();
        }

        // Has to be set before SetCard, because drawing the count already reads it.
        card._isCondition = isCondtion;
        card.SetCard(data);
        // Comes after SetCard, since the lookup needs the card's data. Ego grades go without the
        // name here.
        if (card.Equipment is { _isEgoGrade: false })
        {
            card.ShowSubGrade();
        }

        return card;
    }

    /// <summary>Null when the item table has no such row.</summary>
    public static ItemCard? Add(Node parent, int itemId) => TableManager.Get<DesignItem>()?.MakeItem(itemId) is { } item
        ? Add(parent, item, baseTouch: true, isCondtion: false)
        : null;

    public static void Remove(Node parent)
    {
        // Hidden cards stay.
        foreach (var card in parent.AllBelow<ItemCard>(activeOnly: true))
        {
            card.Node.Destroy();
        }
    }

    public override void InitData() => _designItem = Item is { } item ? TableManager.Get<DesignItem>()?.GetData(item._designId) : null;

    public DesignItem.Data? GetDesignItem() => _designItem;

    // ---- Look

    public override void UpdateInfo()
    {
        // ShowState comes first, so that an empty card still switches to its empty look before the
        // drawing stops.
        if (!ShowState() || _on is null || _designItem is not { } row)
        {
            return;
        }

        ShowBackground("On/Background", row._background, row._bgGradientTop, row._bgGradientBottom);
        foreach (var path in Pictures)
        {
            ShowPicture(path, row._sprite);
        }

        Mark("Skin", row._useFunctionType == DesignItem.Data.UseFunctionType.Skin);
        SetSprite(_on.Child("Mark"), row._mark, "Icon");
        // Kept when the card gets another item; a plain assignment would lay a further overlay on
        // the card at each redraw.
        _addInfo ??= AddInfo("Prefab_ItemCardNormal");
        _count ??= _addInfo?.Child("Count")?.Get<UILabel>();
        // A count of 0 hides the label. A negative one leaves it visible with the text it had,
        // because only counts above 0 are written.
        ShowCount(_data!._count != 0);
        if (_data._count > 0)
        {
            _count?.Text = CountText(row, _data._count);
        }

        // A recycled card may have shown another item before.
        var isPassive = TableManager.Get<DesignCharacterSkill>()?.IsPassiveSkillGetNeedItem(_data._designId) == true;
        if (isPassive)
        {
            _passiveSkillBG ??= AddInfo("Prefab_SkillPassiveBG");
        }

        _passiveSkillBG?.SetActive(isPassive);
        // Once a card has named a sub-grade, each redraw renews the name, or hides it when the new
        // item has none.
        if (_hasSubGrade)
        {
            ShowSubGrade();
        }

        SetName();
    }

    /// <summary>
    /// Null when the resource is missing. It needs the "On" node, which UpdateInfo has checked
    /// before.
    /// </summary>
    private Node? AddInfo(string template) =>
        ResManager.GetObject("Prefab/Card/Info/", template) is { } found ? _on!.AddChild(found) : null;

    /// <summary>
    /// Cash is written in full and other goods in short units. A hero piece on a card with the
    /// condition, while the hero isn't owned, shows its progress: 30 of 100 gives "30/100" in red,
    /// 100 gives "100/100" without it. Once the hero is owned, or without the condition, it is the
    /// plain count.
    /// </summary>
    private string CountText(DesignItem.Data row, long count)
    {
        if (row._useFunctionType != DesignItem.Data.UseFunctionType.Character_Summon)
        {
            return row.IsCash() ? $"{count:N0}" : UnitNumberLabel.ConvertUnitText(count);
        }

        if (!_isCondition || Inventory.FindCharacter(row._useFunctionValue) is not null)
        {
            return $"{count:N0}";
        }

        var pieces = $"{count:N0}/{row._useFunctionCondition:N0}";
        return count < row._useFunctionCondition ? $"{Red}{pieces}[-]" : pieces;
    }

    /// <summary>
    /// Called last in UpdateInfo, so an override finds the card fully drawn.
    /// </summary>
    public virtual void SetName() { }

    /// <summary>Display only: takes no press.</summary>
    public void SetShopCard()
    {
        Node.Get<Collider>()?.Enabled = false;
        _btn?.Enabled = false;
        _dragScrollView?.Enabled = false;
    }

    // ---- Touch

    public void EnableTouchLock(bool isLock) => _isTouchLock = isLock;

    /// <summary>
    /// A locked card ignores taps and long presses, but ToolTip called directly still opens.
    /// </summary>
    public override void Touch()
    {
        if (!_isTouchLock)
        {
            ToolTip();
        }
    }

    /// <summary>
    /// A callback takes the place of the details, which open only when none is set. The result is
    /// true even for a locked card.
    /// </summary>
    public override bool LongTouch()
    {
        if (!_isTouchLock && !base.LongTouch())
        {
            ToolTip();
        }

        return true;
    }

    public void ToolTip()
    {
        if (Item is not { } item)
        {
            return;
        }

        var detail = PopupManager.Open<PopupItemInfoNormal>();
        detail.InitPopupNormal(item);

        if (PopupManager.Instance.GetPopup<PopupShopProductPopup>() is { } offer)
        {
            // Lifts the details above the offer popup when that is open, so that they aren't
            // covered by it.
            PopupManager.Instance.ChangeDepth(detail.Node, PopupManager.GetDepth(offer) + DetailOverOffer);
        }
    }

    // ---- Count

    /// <summary>Red while the player owns too little.</summary>
    public virtual void SetCount(long owned, long needed) => Write($"{owned}/{needed}", owned >= needed);

    /// <summary>
    /// Leaves the label's colour as it is, so red from an earlier comparison remains.
    /// </summary>
    public virtual void SetCount(long count) => Write($"{count:N0}");

    /// <summary>What the player has, and what this cost card asks.</summary>
    public void NeedCount()
    {
        _count?.Width = NeedWidth;
        // Without data the comparison is false, but Write does nothing on an empty card. The text
        // has to be written before its size is measured below.
        Write(OwnedAndNeeded, OwnedCount >= _data?._count);

        // Two long numbers may stand out a little, as far on the left as on the right.
        if (_count is not null)
        {
            // Half the text's width, kept between 54 and 66: a text 120 wide gives 60, one of 90
            // gives 54 and one of 150 gives 66.
            var right = Math.Clamp(_count.TextSize.X / 2, CountWidth / 2, NeedWidth / 2);
            _count.Node.Position = _count.Node.Position with { X = right };
        }
    }

    /// <summary>
    /// Shows only the price. The colour compares the full counts, not the shortened texts.
    /// </summary>
    public void NeedCountValue() => Write(UnitNumberLabel.ConvertUnitText(_data?._count ?? 0), OwnedCount >= _data?._count);

    public void Production() => Write(OwnedAndNeeded);

    private string OwnedAndNeeded =>
        $"{UnitNumberLabel.ConvertUnitText(OwnedCount)} / {UnitNumberLabel.ConvertUnitText(_data?._count ?? 0)}";

    /// <summary>
    /// Does nothing on an empty card or before the overlay exists. Null for isEnough keeps the
    /// present colour.
    /// </summary>
    private void Write(string text, bool? isEnough = null)
    {
        if (GetState() && _count is not null)
        {
            _count.Text = text;
            _count.Color = isEnough switch
            {
                true => Color.White,
                false => NodeSetters.Lacking,
                null => _count.Color,
            };
        }
    }

    /// <summary>Enlarges the count on a card that is drawn small. It still shrinks to the card's width.</summary>
    public void ScaleCount(float scale)
    {
        _count?.Node.Scale = new Vector3(scale, scale, 1);
        // Dividing by the scale keeps the drawn width the same: at 1.5 the label is 72 wide, which
        // again covers 108. NeedCount sets the width too, so the later call of the two decides.
        _count?.Width = (int)(CountWidth / scale);
    }

    public void ShowCount(bool isShow) => _count?.Node.SetActive(isShow);

    public void EnchantCharacter(bool isShow, int count)
    {
        Mark("EnchantCharacter", isShow);
        Mark("EnchantCharacter_Off", !isShow);
        EnchantCharacterItem(count);
    }

    /// <summary>
    /// A count of 0 or less hides the label instead of writing it.
    /// </summary>
    public void EnchantCharacterItem(int count)
    {
        if (GetState())
        {
            ShowCount(count > 0);
            if (count > 0)
            {
                SetCount(count);
            }
        }
    }

    /// <summary>Sold whole, or in part.</summary>
    public void SellInfo(bool isSell, long count)
    {
        // On a card of 10, selling 10 shows "Check", while selling 4 shows "PartSell" with "- 4".
        var isWhole = count == _data?._count;
        Mark("Check", isSell && isWhole);
        Mark("PartSell", isSell && !isWhole);
        // The Mark that takes a text doesn't look for an empty card itself, so the state is
        // checked here.
        if (GetState() && isSell && !isWhole)
        {
            Mark("PartSell", $"- {count:N0}");
        }
    }

    // ---- Marks

    public void Prohibition(bool isShow) => Mark("Prohibition", isShow);

    public void Hidden(bool isShow) => Mark("Hidden", isShow);

    public void SoldOut(bool isShow) => Mark("SoldOut", isShow);

    public void Check(bool isShow) => Mark("Check", isShow);

    public void Bonus(bool isShow) => Mark("Bonus", isShow);

    public void HotTime(bool isShow) => Mark("HotTime", isShow);

    public void Sale(bool isShow) => Mark("Sale", isShow);

    public void NewSummon(bool isShow) => Mark("MakeCharacter", isShow);

    public void NeedMaterial(bool isShow) => Mark("NeedMaterial", isShow);

    public void RandomReward(bool isShow) => Mark("RandomReward", isShow);

    public void FirstReward(bool isShow) => Mark("1stReward", isShow);

    public void IsGet(bool isGet) => Mark("Get", isGet);

    /// <summary>Also on an empty card.</summary>
    public void Select(bool select) => _on?.Child("Select")?.SetActive(select);

    /// <inheritdoc cref="Select"/>
    public void HighSelect(bool select) => _on?.Child("High_Select")?.SetActive(select);

    /// <summary>
    /// Follows the item's own flag, so it also clears the mark when the item is no longer new.
    /// </summary>
    public void New() => Mark("New", _data is { _isNew: true });

    /// <summary>An empty card is prohibited.</summary>
    public bool IsProhibition() => !GetState() || _on?.Child("Prohibition") is { ActiveInHierarchy: true };

    /// <summary>
    /// An empty card is not sold out, though it counts as prohibited. A mark under a hidden parent
    /// doesn't count either.
    /// </summary>
    public bool IsSoldOut() => GetState() && _on?.Child("SoldOut") is { ActiveInHierarchy: true };

    /// <summary>Marks what can't be sold.</summary>
    public void Sell() => Mark("Prohibition", _designItem is { _sellItemType: 0 });

    // ---- Special looks

    /// <summary>Only the shape can be seen.</summary>
    public void SetImageBlind(bool isBlind) => SetImageColor(isBlind ? Grey : Color.White);

    /// <summary>
    /// Colours the main picture only, not the copies in the marks.
    /// </summary>
    private void SetImageColor(Color color) => _on?.Child("Image")?.Get<UISprite>()?.Color = color;

    /// <summary>
    /// Fills the look without an item: the card's data stays as it was, so on an empty card the
    /// methods that check the state still do nothing. SetCard must have run before, as it finds the
    /// two looks.
    /// </summary>
    public void SetRandomBox(EventRandomBox.Data randomBox)
    {
        _off?.SetActive(false);
        _on?.SetActive(true);
        Node.Name = randomBox._idx.ToString(CultureInfo.InvariantCulture);
        if (randomBox._boxFolder.Length > 0 && _on?.Child("Image")?.Get<UISprite>() is { } image)
        {
            ResManager.SetAtlas(image, randomBox._boxFolder, randomBox._boxAtlas);
            image.Image = randomBox._boxImage;
        }
    }

    public void SetAltar(DesignEquipment.Data designEquipment)
    {
        Mark("AltarExp", $"+{designEquipment._altarExp}");
        ShowSubGrade();
    }

    /// <summary>Grey when there is none left.</summary>
    public void SetAltarEnable() => SetImageColor(_data is { _count: >= 1 } ? Color.White : Grey);

    /// <summary>1 is certain.</summary>
    public void SetProbability(float percent) => Mark("Probability", percent.ToString("0.00%", CultureInfo.InvariantCulture));

    /// <summary>
    /// Unlike Add, this names the sub-grade of ego grades too. Other items are left alone, so their
    /// redraws don't look for one.
    /// </summary>
    public void SetEquipment()
    {
        if (Equipment is not null)
        {
            ShowSubGrade();
        }
    }

    /// <summary>
    /// Looked up at each use, so it follows the current data; null for an empty card.
    /// </summary>
    private DesignEquipment.Data? Equipment =>
        GetState() ? TableManager.Get<DesignEquipment>()?.FindDataFromItemId(_data!._designId) : null;

    private void ShowSubGrade()
    {
        // Set even when no name is found, so that a later item on this card can still show its
        // own.
        _hasSubGrade = true;
        if (Equipment is not null && TableManager.Get<DesignItemSubGrade>()?.GetData(_designItem?._subGrade ?? 0) is { } subGrade)
        {
            Mark("EquipmentSubGrade", Texts.Get(subGrade._name));
        }
        else
        {
            // Clears the name that an earlier item may have left.
            Mark("EquipmentSubGrade", false);
        }
    }
}
