namespace Brimoth;

/// <summary>Asks before an amount of an item is spent. Its owner tests the balance and sends the request.</summary>
public sealed class PopupBuyConfirm : PopupBase
{
    private BuyConfirmDelegate? _buyConfirmCallback;
    private UIButton? _cbBtn;

    /// <summary>Gets back the button that was handed in, so that the request can lock it.</summary>
    public delegate void BuyConfirmDelegate(bool isOk, UIButton? button);

    /// <summary>Asks, and calls <paramref name="pay"/> when the player confirms and owns the amount; a toast says when he doesn't.</summary>
    public static void Ask(int questionText, int itemId, long count, Action pay) =>
        PopupManager.Open<PopupBuyConfirm>().InitPopup(questionText, itemId, count, (isOk, _) =>
        {
            if (isOk && CheckConsume.CheckConsumeResult(itemId, count))
            {
                pay();
            }
            else if (isOk)
            {
                InstanceMsg.AddMsg(Texts.NotEnoughToPay);
            }
        });

    public void InitPopup(int languageId, int itemId, long count, BuyConfirmDelegate? callback, UIButton? button = null) =>
        InitPopup(Texts.Get(languageId), itemId, count, callback, button);

    public void InitPopup(string message, int itemId, long count, BuyConfirmDelegate? callback, UIButton? button = null)
    {
        Node.SetText("TopInfo/Msg", message);
        InitPopup(itemId, count, callback, button);
    }

    public void InitPopup(int itemId, long count, BuyConfirmDelegate? callback, UIButton? button = null)
    {
        Node.SetItemIcon("Cost/Icon", itemId);
        Node.SetText("Cost/Icon/Count", $"{count:N0}");
        _buyConfirmCallback = callback;
        _cbBtn = button;
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name is "OK" or "Close")
        {
            _buyConfirmCallback?.Invoke(btn.Node.Name == "OK", _cbBtn);
            Close();
            return true;
        }

        return false;
    }
}
