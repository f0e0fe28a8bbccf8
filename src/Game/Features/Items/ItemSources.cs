namespace Brimoth;

/// <summary>Tells where more of an item comes from.</summary>
public static class ItemSources
{
    private const int FoundText = 50705;
    private const int MonstersText = 50706;
    private const int ShopText = 50707;
    private const int WorkshopsText = 50708;
    private const int TimeText = 50709;
    private const int SummonsText = 50710;

    /// <summary>So many can be read in two lines.</summary>
    private const int MaxWorlds = 3;

    /// <summary>Empty for an item that comes from nowhere in particular.</summary>
    public static string Describe(int itemId) => Find(itemId).ToList() is { Count: > 0 } sources
        ? Texts.Format(FoundText, string.Join(", ", sources.ConvertAll(Texts.Get)))
        : "";

    private static IEnumerable<int> Find(int itemId)
    {
        // The free kind of a currency is found, and the paid one is what a price names.
        int[] kinds = [itemId, DesignItem.GetPartner(itemId) ?? itemId];
        if (Inventory.IsApType(itemId))
        {
            yield return TimeText;
        }

        if (TableManager.Require<DesignCharacter>()._data.Exists(monster => monster._reward.Exists(reward => kinds.Contains(reward._itemId))))
        {
            yield return MonstersText;
        }

        foreach (var world in TableManager.Require<DesignWorld>()._data
            .Where(world => !world.IsNormalWorld() && world._majorReward.Intersect(kinds).Any()).Take(MaxWorlds))
        {
            yield return world._name;
        }

        if (TableManager.Require<DesignFacilityProduction>()._data.Exists(product => product.productItem == itemId))
        {
            yield return WorkshopsText;
        }

        if (GachaManager.Instance.BringsItem(itemId))
        {
            yield return SummonsText;
        }

        if (AutoCurrency.IsMoveShop(itemId, out _, out _))
        {
            yield return ShopText;
        }
    }
}
