namespace Brimoth;

public sealed class WWWBuyProfitTownFacility : WWWData<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>
{
    protected override void Ack(BuyProfitTownFacilityReq req, BuyProfitTownFacilityAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        PopupManager.Open<PopupMailGetAll>().InitPopupTownProfit(ack._rewards);
    }
}

public sealed class BuyProfitTownFacilityReq : ReqParam
{
    public int _count;
}

public sealed class BuyProfitTownFacilityAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewards = [];
}
