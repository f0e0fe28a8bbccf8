/*
 * OnStart prepares the input field and hands MessageCoupon to the buttons under this node; a press
 * sends the code through WebConnector, and CallbackCoupon handles the answer.
 */
namespace Brimoth;

/// <summary>Takes a coupon's code on the settings screen.</summary>
public sealed class CompCoupon : Component
{
    private const int MaxLength = 30;
    private const int HintText = 58092;
    private const int EmptyText = 830302;

    private UIInput? _inputCoupon;

    protected override void OnStart()
    {
        _inputCoupon = Node.Require<UIInput>("Input/InputArea");
        _inputCoupon.CharacterLimit = MaxLength;
        _inputCoupon.Hint = Texts.Get(HintText);
        _inputCoupon.Submit = OnSubmit;
        _inputCoupon.Changed = null;
        SceneDirector.BuildButtonMessage(Node, MessageCoupon);
    }

    /// <summary>
    /// Takes line breaks out of the submitted text, so that the code stays on one line.
    /// </summary>
    public void OnSubmit(UIInput input) => input.Value = input.Value.ReplaceLineEndings("");

    public void MessageCoupon(UIButton btn)
    {
        // The handler is registered for the whole node, so presses of buttons under another parent
        // are passed over.
        if (btn.Node.Parent?.Name != "Coupon" || _inputCoupon is null)
        {
            return;
        }

        if (string.IsNullOrWhiteSpace(_inputCoupon.Value))
        {
            InstanceMsg.AddMsg(EmptyText);
            return;
        }

        var www = WebConnector.Add<WWWUseCoupon>();
        www.GetReq().Code = _inputCoupon.Value;
        www._callBack = CallbackCoupon;
        www.Req(btn);
    }

    public void CallbackCoupon(WWWData data)
    {
        // The answer may arrive after the screen is gone. Without success the text stays, so the
        // player can correct it.
        if (this.Alive() && data is WWWUseCoupon coupon && coupon.GetAck()._result == WWWData.STATE.STATE_SUCCESS)
        {
            _inputCoupon?.Value = "";
        }
    }
}
