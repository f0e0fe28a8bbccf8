namespace Brimoth;

/// <summary>A building of the town.</summary>
public sealed class TownFacility
{
    public int _designId;

    /// <summary>1 profit, 2 function, 3 production.</summary>
    public int _type;
    public int _level;

    /// <summary>The last collection.</summary>
    public DateTime _profitTime;

    public DesignFacility.Data? GetDesignFacility() => TableManager.Get<DesignFacility>()?.GetData(_designId);
}
