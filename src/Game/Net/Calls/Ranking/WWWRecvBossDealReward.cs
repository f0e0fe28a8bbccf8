namespace Brimoth;

public sealed class WWWRecvBossDealReward : WWWData<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    public override bool IsGuarded => false;
}

public sealed class RecvBossDealRewardReq : ReqParam
{
    public int _worldId;
    public List<int> _eventDealRewardId = [];
}

public sealed class RecvBossDealRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public BossDealRankingData? _data;
}
