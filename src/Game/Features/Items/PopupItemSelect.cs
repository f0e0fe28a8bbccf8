/*
 * Builds one card for each reward of the box's group, tracks the selected card and claims the mail
 * with that card's item id. InitPopup must run first, since it stores the mail and fills the map
 * from card to table row that the other steps read. A press on a card goes through SelectItem to
 * UpdateSelect, which redraws from _selectCard. "Yes" goes through Choose, which may ask for
 * confirmation, to SelectGo, which sends the claim.
 */
namespace Brimoth;

/// <summary>Lets the player choose one reward of a box that came by mail, and claims the mail with that choice.</summary>
public sealed class PopupItemSelect : PopupBase
{
    /// <summary>
    /// Keeps the order in which AddChoice adds the cards, so the first key is the group's first
    /// reward.
    /// </summary>
    private readonly OrderedDictionary<ItemCard, DesignItemRewardGroup.Data> _itemSelectList = [];
    private Storage _storage = null!;
    private WWWData.AckCallBack? _callBack;
    private ItemCard _itemCard = null!;
    private ItemCard? _selectCard;

    /// <param name="storage">The mail with the box.</param>
    /// <param name="callBack">Gets the claim's answer.</param>
    public void InitPopup(Storage storage, WWWData.AckCallBack? callBack)
    {
        (_storage, _callBack) = (storage, callBack);
        _itemCard = ItemCard.Add(Node.Require("SelectItemInfo/ItemCardPosition"), null, baseTouch: true, isCondtion: false);
        var box = TableManager.Require<DesignItem>().Require(storage._itemId);
        Node.FillGrid("ScrollView/Grid", TableManager.Require<DesignItemRewardGroup>().FindGroup(box._useFunctionValue) ?? [], AddChoice);
        Node.Require<UIScrollView>("ScrollView").CenterOrStartAt(Pivot.Top);
        // Null when the group is missing or empty; no details are filled in then, and "Yes" does
        // nothing.
        _selectCard = _itemSelectList.Keys.FirstOrDefault();
        UpdateSelect();
    }

    public void SelectItem(UIButton button)
    {
        _selectCard = button.Node.Require<ItemCard>();
        UpdateSelect();
    }

    public void UpdateSelect()
    {
        foreach (var card in _itemSelectList.Keys)
        {
            card.Select(card == _selectCard);
        }

        if (_selectCard?.GetData() is Item item)
        {
            var grade = item.GetDesignItemGrade();
            _itemCard.SetCard(item);
            Node.SetText("SelectItemInfo/Name", item.GetName());
            Node.SetText("SelectItemInfo/Grade", grade?._name ?? 0).Color = grade?._textColor ?? Color.White;
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // Without a selected card this falls through to default, so the map is never indexed
            // with null.
            case "Yes" when _selectCard is not null:
                Choose(_itemSelectList[_selectCard]);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// With a _warningValue of 10, level 9 warns and level 10 does not. When no level is found it
    /// counts as 0, so any positive value warns.
    /// </summary>
    private static bool IsTooEarlyFor(DesignItemRewardGroup.Data choice) =>
        choice._warningType == DesignItemRewardGroup.Data.WarningType.SkillBonusLevel
        && (TableManager.Require<DesignSkillBonusLevel>().GetLevel(SkillManager.Instance.GetSkillBonusPoint())?.level ?? 0)
            < choice._warningValue;

    private void AddChoice(Node grid, DesignItemRewardGroup.Data choice)
    {
        var card = ItemCard.Add(grid, new ItemReward(choice._itemId, choice._itemValue).GetItem(), baseTouch: false, isCondtion: false);
        card.Node.Name = $"{choice._id}";
        card.Node.OnClick("", SelectItem);
        _itemSelectList.Add(card, choice);
    }

    private void Choose(DesignItemRewardGroup.Data choice)
    {
        if (IsTooEarlyFor(choice))
        {
            MsgBox.Confirm(choice._warningLanguage, () => SelectGo(choice));
        }
        else
        {
            SelectGo(choice);
        }
    }

    private void SelectGo(DesignItemRewardGroup.Data choice)
    {
        var www = WWWRecvStorage.For([_storage]);
        www._callBack = _callBack;
        // The popup closes only if the call was sent; otherwise it stays open with the selection
        // intact.
        if (www.Send(req => req._selectItemId = choice._itemId))
        {
            Close();
        }
    }
}
