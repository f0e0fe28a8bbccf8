namespace Brimoth;

public sealed class WWWBuyProfitTownFacility : WWWData<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>;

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
