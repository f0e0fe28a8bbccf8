namespace Brimoth;

public sealed class WWWClientSave : WWWData<ClientSaveReq, ClientSaveAck>
{
    public override bool IsGuarded => false;

    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_SKILLPRESETNAME_PROHIBITION ? HandledWithBox(ack, 45515) : base.GetAckState(ack);
}

public sealed class ClientSaveReq : ReqParam
{
    public List<ClientSave> _clientSaves = [];
}

public sealed class ClientSaveAck : AckParam
{
    public List<ItemReward> _rewardList = [];
    public List<Item> remainingItems = [];
    public List<ItemMoney> remainingItemMonies = [];
}
