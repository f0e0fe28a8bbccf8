namespace Brimoth;

/// <summary>Room for soul stones. Game and server ask the same.</summary>
public static class SoulStoneRules
{
    /// <summary>The base, what the kinds ever owned add, and what was bought.</summary>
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
