namespace Brimoth;

/// <summary>The rules of a purchase that client and server share.</summary>
public static class ShopRules
{
    /// <summary>Between two purchases of a product that an advertisement pays.</summary>
    public static readonly TimeSpan AdPause = TimeSpan.FromMinutes(3);

    /// <summary>How many one purchase may take, whatever they cost. A limit counts in place of the product's own maximum.</summary>
    public static int GetMaxCount(DesignShop.Data product, IShopState state)
    {
        var most = product._multiple < 2 ? 1 : product.IsLimit() ? product._limitedCount : product._multiple;
        return product.IsLimit() ? Math.Min(most, product._limitedCount - state.GetBuyCount(product._id)) : most;
    }

    /// <summary>The gems that one piece of an item costs a player of that team level; null when the shop doesn't sell it alone and without limit.</summary>
    public static decimal? GetGemPrice(int itemId, int teamLevel) => TableManager.Get<DesignShop>()?.FindListForItemType(itemId)?
        .Where(product => product._itemType is [_] && !product.IsLimit() && SoldAs(product._sellType) == ItemIds.Gems
            && product.IsSoldAt(teamLevel))
        .Min(static product => (decimal?)product._price / product._itemValue[0]);

    /// <summary>Prices name the paid variant of gems and lanterns, while products give the free one.</summary>
    public static int SoldAs(int itemId) => itemId switch
    {
        ItemIds.PaidGems => ItemIds.Gems,
        ItemIds.PaidLanterns => ItemIds.Lanterns,
        _ => itemId,
    };
}
