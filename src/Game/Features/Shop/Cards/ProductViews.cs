using System.Globalization;

namespace Brimoth;

/// <summary>What cards and detail screens show alike of a product.</summary>
public static class ProductViews
{
    public const string Folder = "Prefab/Object/Shop/";
    public const int OffSaleText = 55781;

    /// <summary>The goods of so many purchases. What an event doubles gets a second card, marked as its bonus.</summary>
    public static void ShowGoods(this RewardRow row, DesignShop.Data product, int count = 1)
    {
        List<(ItemReward Line, bool IsBonus)> cards = [];
        foreach (var (itemId, amount) in product._itemType.Zip(product._itemValue).Where(static goods => goods.First > 0))
        {
            var line = new ItemReward(itemId, amount * count);
            cards.Add((line, false));
            if (ShopManager.Instance.ActivePurchaseAdditionalEventGetValue(itemId, amount, product) > amount)
            {
                cards.Add((line, true));
            }
        }

        row.Show(cards.Select(static card => card.Line));
        foreach (var (card, shown) in row.Cards.Zip(cards))
        {
            card.Bonus(shown.IsBonus);
        }
    }

    /// <summary>Its own picture, or that of its first item.</summary>
    public static SpriteData GetPicture(this DesignShop.Data product) => product._imageType == DesignShop.Data.ImageType.Item
        ? TableManager.Require<DesignItem>().Require(product._itemType[0])._sprite
        : product._sprite;

    /// <summary>Staff copy the product's id by holding the button.</summary>
    public static void AddIdCopy(Node button, DesignShop.Data product)
    {
        if (AnalyticsIntegration.IsStaff)
        {
            button.GetOrAdd<CompLongPressBtn>().Init(_ =>
            {
                Util.clipboard = product._id.ToString(CultureInfo.InvariantCulture);
                InstanceMsg.AddMsg(Texts.Copied);
            });
        }
    }
}
