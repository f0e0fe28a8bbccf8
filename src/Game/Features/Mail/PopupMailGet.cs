using OpenType = Brimoth.DesignShopProductPopup.Data.OpenType;

namespace Brimoth;

/// <summary>Shows one reward that the player has received.</summary>
public sealed class PopupMailGet : PopupBase
{
    private bool _mainNextNotice;
    private (OpenType Type, int Condition) _shopProductPopup;

    /// <summary>Shows the first line.</summary>
    public void InitPopup(List<ItemReward>? result, bool isShowDesc = false, bool mainNextNotice = false) =>
        InitPopup(result?.FirstOrDefault(), isShowDesc, mainNextNotice);

    public void InitPopup(int itemId, long itemValue, bool isShowDesc = false, bool mainNextNotice = false) =>
        InitPopup(itemId > 0 ? new ItemReward(itemId, itemValue) : null, isShowDesc, mainNextNotice);

    /// <param name="result">The reward.</param>
    /// <param name="isShowDesc">Tells the player that the reward waits in the mailbox.</param>
    /// <param name="mainNextNotice">The main scene goes on with its notices when this is closed.</param>
    public void InitPopup(ItemReward? result, bool isShowDesc = false, bool mainNextNotice = false)
    {
        _mainNextNotice = mainNextNotice;
        Node.SetActive("StaticLabel", isShowDesc);
        if (result is not null)
        {
            RewardCards.AddOne(Node.Require("ItemPosition"), result);
            Node.SetText("ItemName", result.GetName());
        }
    }

    public void InitPopupShop(ItemReward result)
    {
        InitPopup(result, isShowDesc: true);
        Node.SetText("StaticLabel", Texts.PurchaseThanks);
    }

    /// <summary>The offer to make when this is closed.</summary>
    public void SetShopProductPopup(OpenType openType, int conditionValue) => _shopProductPopup = (openType, conditionValue);

    public override bool Message(UIButton btn)
    {
        Close();
        if (_mainNextNotice)
        {
            MainScene.MainNextNotice();
        }

        if (_shopProductPopup.Type != OpenType.None)
        {
            PopupShopProductPopup.Show(_shopProductPopup.Type, _shopProductPopup.Condition);
        }

        return true;
    }
}
