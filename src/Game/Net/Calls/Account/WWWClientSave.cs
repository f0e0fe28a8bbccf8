namespace Brimoth;

public sealed class WWWClientSave : WWWData<ClientSaveReq, ClientSaveAck>
{
    public override bool IsGuarded => false;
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
