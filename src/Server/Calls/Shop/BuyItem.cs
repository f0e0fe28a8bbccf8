/*
 * Sells one product of the shop for items or for a watched advertisement. ShopBook.Check comes
 * first, so a refused purchase costs nothing; then the price is taken, and ShopBook.Deliver books
 * the sale and hands out the goods, which the answer reports.
 */
namespace Brimoth.GameServer;

public sealed class BuyItem : Rule<BuyItemReq, BuyItemAck>
{
    protected override BuyItemAck Answer(Call call, BuyItemReq request)
    {
        var row = Call.Table<DesignShop>().GetData(request._shopId) ?? throw new Refusal(WWWData.STATE.STATE_NOT_SYNC);
        var shop = new ShopBook(call);
        shop.Check(row, request._buyCount);
        var ads = new List<AdsData>();
        switch (row.GetBuyType())
        {
            case DesignShop.Data.BuyType.Item:
                call.Purse.Pay(row._sellType, Num.Multiply(row._price, request._buyCount));
                break;
            case DesignShop.Data.BuyType.Ads:
                // Without an earlier advertisement for this product the left side is null, the
                // comparison is false, and the purchase goes on.
                if (call.Ads.Find(AdsData.eType.shopItem, row._id)?._updateTime + ShopRules.AdPause > call.Now)
                {
                    throw new Refusal(Texts.NotYet);
                }

                // No daily limit is set here; the pause above spaces the advertisements out.
                ads.Add(call.Ads.Use(AdsData.eType.shopItem, row._id, perDay: int.MaxValue));
                break;
        }

        var delivery = shop.Deliver(row, request._buyCount);
        return new()
        {
            _shopId = row._id,
            _recordList = delivery.Records,
            _monthlyList = delivery.Monthly,
            _recvStorageList = delivery.Mails,
            _specialMissionGroup = delivery.SpecialMission,
            _eventShopDailyList = delivery.Daily,
            _adsList = ads,
        };
    }
}
