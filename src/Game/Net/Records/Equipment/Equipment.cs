namespace Brimoth;

/// <summary>Growth of one owned piece of equipment.</summary>
public sealed class Equipment
{
    public int _itemId;

    /// <summary>For charms the enchant level.</summary>
    public int _level;

    /// <summary>How often the highest level was raised.</summary>
    public int _levelExtend;

    public DesignEquipment.Data? GetDesignEquipment() => TableManager.Get<DesignEquipment>()?.FindDataFromItemId(_itemId);
}
