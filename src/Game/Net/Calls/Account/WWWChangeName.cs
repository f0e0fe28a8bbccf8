namespace Brimoth;

public sealed class WWWChangeName : WWWData<ChangeNameReq, ChangeNameAck>
{
    /// <summary>The screen for the name tells what is wrong with it.</summary>
    protected override bool GetAckState(AckParam ack) =>
        ack._result is >= STATE.STATE_USERNAME_EXIST and <= STATE.STATE_USERNAME_IMPOSSIBLE
            ? Handled(ack)
            : base.GetAckState(ack);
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
