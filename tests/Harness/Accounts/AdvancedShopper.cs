namespace Brimoth.Harness;

/// <summary>Owns all that the offer popup sells, so that it never comes up in the middle of a test.</summary>
public sealed class AdvancedShopper : IAdvancedAccountPart
{
    public void Fill(Call call) => call.Account.Get<GetShopRecordAck>()._list.AddRange(
        from offer in Call.Table<DesignShopProductPopup>()._data
        from shopId in offer.shopId
        select new ShopRecord { _shopId = shopId, _count = 1, _sumCount = 1, _updateTime = call.Now });
}
