namespace Brimoth;

/// <summary>Prices and caps of equipment. Game and server compute them alike.</summary>
public static class EquipmentRules
{
    public static int MaxLevel(DesignEquipment.Data row, Equipment? owned) =>
        row.IsCharm() || owned is null
            ? row._maxLevel
            : Expansion(row, owned._levelExtend)?._maxLevel ?? row._maxLevel;

    /// <summary>
    /// The price of the level after this one, in the row's own item. Single precision and both cuts belong to it: screens
    /// have shown that price.
    /// </summary>
    public static long LevelPrice(DesignEquipment.Data row, int level, int levelExtend)
    {
        var factor = Expansion(row, levelExtend)?._levelUpPriceMultiplyValue ?? 1f;
        var step = Num.ToLong((float)(row._needItemPlusValue * (level - 1)));
        return Num.ToLong((float)(factor * (row._needItemValue + step)));
    }

    private static DesignEquipmentExpandLevel.Data? Expansion(DesignEquipment.Data row, int levelExtend) =>
        TableManager.Get<DesignEquipmentExpandLevel>()?.GetData(row._expandLevelType, levelExtend);
}
