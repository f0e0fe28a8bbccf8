/*
 * Sends a new user name. Refusals that PopupNameInput recognises are marked as handled in
 * GetAckState, and other results take the base path. Ack passes the previous name and the rewards
 * to that popup if it is open.
 */
namespace Brimoth;

public sealed class WWWChangeName : WWWData<ChangeNameReq, ChangeNameAck>
{
    /// <summary>The screen for the name tells what is wrong with it.</summary>
    protected override bool GetAckState(AckParam ack) =>
        PopupNameInput.IsRefusal(ack._result) ? Handled(ack) : base.GetAckState(ack);

    protected override void Ack(ChangeNameReq req, ChangeNameAck ack) =>
        PopupManager.Find<PopupNameInput>()?.ChangeSuccess(ack._prevUserName, ack._rewardList);
}

public sealed class ChangeNameReq : ReqParam
{
    public string _userName = "";
}

public sealed class ChangeNameAck : AckParam
{
    public string _prevUserName = "";
    public List<ItemReward> _rewardList = [];
}
