namespace Brimoth;

/// <summary>The materials that the player has chosen for the altar and not fed to it yet.</summary>
public sealed class AltarOffering
{
    private readonly OrderedDictionary<DesignEquipment.Data, long> _counts = [];

    /// <summary>In the order in which they were chosen.</summary>
    public List<(int ItemId, long Count)> Items => [.. _counts.Select(entry => (entry.Key._itemId, entry.Value))];

    public IReadOnlyDictionary<DesignEquipment.Data, long> Counts => _counts;

    public long Exp => _counts.Sum(entry => entry.Key._altarExp * entry.Value);

    /// <summary>The altar's experience once it has taken the offering.</summary>
    public long ExpAfter => Math.Min(UncappedExp, MaxLevelExp);

    /// <summary>Some of the experience would be lost beyond the highest level.</summary>
    public bool IsWasteful => UncappedExp > MaxLevelExp;

    private long UncappedExp => AltarManager.Instance.Get()._exp + Exp;

    private static long MaxLevelExp => TableManager.Require<DesignAltar>().MaxLevelExp;

    /// <summary>An expired material is listed only while the player owns some.</summary>
    public static List<DesignEquipment.Data> ListMaterials() => TableManager.Require<DesignEquipment>()._altarList
        .FindAll(material => GetOwned(material) > 0 || material._altarEndDate >= Util.GetCurrentTime());

    public static bool HasMaterials => ListMaterials().Exists(static material => GetOwned(material) > 0);

    /// <summary>Owned and not chosen.</summary>
    public long GetAvailable(DesignEquipment.Data material) => GetOwned(material) - _counts.GetValueOrDefault(material);

    /// <summary>The count is capped by what is owned and by what the highest level needs.</summary>
    public void AddSelectItem(DesignEquipment.Data material, long count)
    {
        var countToMaxLevel = (long)Math.Ceiling((decimal)(MaxLevelExp - ExpAfter) / material._altarExp);
        count = Math.Min(count, Math.Min(GetAvailable(material), countToMaxLevel));
        if (count > 0)
        {
            _counts[material] = _counts.GetValueOrDefault(material) + count;
        }
    }

    public void DelSelectItem(DesignEquipment.Data material, long count)
    {
        var rest = _counts.GetValueOrDefault(material) - count;
        if (rest > 0)
        {
            _counts[material] = rest;
        }
        else
        {
            _counts.Remove(material);
        }
    }

    public void Clear() => _counts.Clear();

    private static long GetOwned(DesignEquipment.Data material) => Global.Instance._inventory.GetCount(material._itemId);
}
