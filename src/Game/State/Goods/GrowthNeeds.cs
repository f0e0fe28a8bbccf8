using UseFunctionType = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth;

/// <summary>Goods that nothing takes any more, since all that they are for is full-grown.</summary>
public static class GrowthNeeds
{
    /// <summary>True also for goods that have other uses than to make something grow.</summary>
    public static bool IsOfUse(int itemId) => GetTakers(itemId) is var takers && (takers.Count == 0 || takers.Contains(true));

    /// <summary>Whatever takes the item at all, each with whether it still does.</summary>
    private static List<bool> GetTakers(int itemId) =>
    [
        .. from row in TableManager.Require<DesignCharacteristic>()._data
           let levels = TableManager.Require<DesignCharacteristicLevel>()
           where levels.GetData(row.levelUpType, 1)?._needItem.ContainsKey(itemId) == true
           select levels.GetData(row.levelUpType, CharacteristicManager.Instance.GetCharacteristicLevel(row.id) + 1) is not null,
        .. from row in TableManager.Require<DesignRelic>()._data
           where row._needItem.ContainsKey(itemId)
           select RelicRules.GetPrice(row._id, RelicManager.Instance.GetRelic(row._id)?._level ?? 0) is not null,
        .. from row in TableManager.Require<DesignZodiacSign>()._data
           where row._needItems.ContainsKey(itemId)
           select !ZodiacSignManager.Instance.IsGet(row.id),
        .. TableManager.Require<DesignItem>().GetData(itemId) is { _useFunctionType: UseFunctionType.Character_Summon, _useFunctionValue: var heroId }
            ? [Global.Instance._inventory.FindCharacter(heroId) is not { } hero || HeroRules.NextGradePrice(hero) is not null]
            : Array.Empty<bool>(),
        .. from row in TableManager.Require<DesignEquipment>().FindSlotList(DesignEquipment.Data.Slot.EventAltar) ?? []
           where row._itemId == itemId
           select AltarManager.Instance.GetDesignAltar()?.IsMaxLevel() != true,
    ];
}
