namespace Brimoth;

/// <summary>The capacity of the soul stone board. Shared by client and server.</summary>
public static class SoulStoneRules
{
    /// <summary>The base capacity, plus that of the kinds ever owned and of shop purchases.</summary>
    public static int GetMaxCount(IEnumerable<SoulStoneAcquired> kinds, List<ShopRecord> records)
    {
        var count = TableManager.Get<DesignGameConfig>()?._soulstone_maxCount ?? 0;
        foreach (var kind in kinds)
        {
            count += TableManager.Get<DesignSoulStone>()?.GetData(kind._designId)?.plusMaxSlot ?? 0;
        }

        foreach (var product in TableManager.Get<DesignShop>()?.GetDatas(DesignShop.Data.FunctionType.SoulStoneMax) ?? [])
        {
            var bought = records.Find(record => record._shopId == product._id)?._sumCount ?? 0;
            count += bought * product._functionValue.FirstOrDefault();
        }

        return count;
    }
}
