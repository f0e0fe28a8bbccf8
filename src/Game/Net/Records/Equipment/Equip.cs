namespace Brimoth;

/// <summary>One saved loadout.</summary>
public sealed class Equip
{
    /// <summary>A number of <see cref="eType"/>.</summary>
    public int _type;

    /// <summary>The number of the preset, from 1.</summary>
    public int _slot;
    public DateTime _prevUpdateTime;
    public DateTime _updateTime;

    /// <summary>Empty shows a default one.</summary>
    public string _name = "";

    /// <summary>15 places, 0 for an empty one.</summary>
    public List<long> _equips = [];

    public const int _dbCount = 15;

    public enum eType
    {
        None = 0,
        Pattern = 1,
        Pet = 2,
        Upgrade = 3,
        Max = 4,
    }
}
