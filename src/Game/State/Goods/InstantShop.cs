using eCondition = Brimoth.DesignInstantShopCategory.eCondition;

namespace Brimoth;

/// <summary>The product of a short offer, and the offers that a milestone brings.</summary>
public sealed partial class InstantShop
{
    /// <summary>Null when the product is gone.</summary>
    public DesignShop.Data? GetDesignShop() => TableManager.Get<DesignShop>()?.GetData(_designShopId);

    /// <summary>The offers for a milestone, from now on.</summary>
    public static List<InstantShop> CreateInstantShop(eCondition condition, params int[] values) =>
        CreateInstantShop(Util.GetCurrentTime(), condition, values);

    public static List<InstantShop> CreateInstantShop(DateTime now, eCondition condition, params int[] values)
    {
        var offers = new OrderedDictionary<int, InstantShop>();
        foreach (var category in TableManager.Get<DesignInstantShopCategory>()?.CreateShop(condition, values) ?? [])
        {
            foreach (var id in category._productList.Where(static id => TableManager.Get<DesignShop>()?.GetData(id) is not null))
            {
                offers.TryAdd(id, new()
                {
                    _designShopId = id,
                    _startTime = now,
                    _remainMinute = category._remainTimeMinutes,
                });
            }
        }

        return [.. offers.Values];
    }

    public static List<InstantShop> CreateInstantShop_FirstClear(int worldId, int stage) =>
        CreateInstantShop(eCondition.StageFirstClear, worldId, stage);

    /// <summary>The player looks at short offers, not at the shop.</summary>
    public static bool IsInstatntShop() => (PopupManager.IsOpen<PopupShopNowOnly>() || PopupManager.IsOpen<PopupShop7dPopup>())
        && !PopupManager.IsOpen<PopupShop>() && !PopupManager.IsOpen<PopupShopPopup>();
}
