/*
 * Buys town profit a number of times; the goods are booked before the popup opens and lists the
 * rewards, even if that list is empty.
 */
namespace Brimoth;

public sealed class WWWBuyProfitTownFacility : WWWData<BuyProfitTownFacilityReq, BuyProfitTownFacilityAck>
{
    protected override void Ack(BuyProfitTownFacilityReq req, BuyProfitTownFacilityAck ack)
    {
        Gain(ack);
        PopupManager.Open<PopupMailGetAll>().InitPopupTownProfit(ack._rewards);
    }
}

public sealed class BuyProfitTownFacilityReq : ReqParam
{
    public int _count;
}

public sealed class BuyProfitTownFacilityAck : GoodsAck
{
    public List<ItemReward> _rewards = [];
}
