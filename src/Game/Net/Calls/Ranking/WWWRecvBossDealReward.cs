/*
 * Claims boss deal rewards by id, books the goods and ranking data from the answer, asks for the
 * last storage and then announces the rewards.
 */
namespace Brimoth;

public sealed class WWWRecvBossDealReward : WWWData<RecvBossDealRewardReq, RecvBossDealRewardAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(RecvBossDealRewardReq req, RecvBossDealRewardAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        Global.Instance._dealRankingData.Add(ack._data);
        // TODO(PopupWorldEventBoss_DealReward): UpdateView(); "UpdateSelectInfo" on PopupWorldEventBossSelect and PopupWorldBossSelect
        WebConnector.Add<WWWGetLastStorage>().Send();
        // Every requested id is looked up in the design table, so ids 3 and 5 announce two rewards
        // in that order, whatever the answer lists.
        var rows = req._eventDealRewardId.ConvertAll(TableManager.Require<DesignEventDealReward>().Require);
        PopupMailGetAll.Announce(rows.ConvertAll(static row => new ItemReward(row.rewardItemType, row.rewardItemValue)), isInMailbox: true);
    }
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
