namespace Brimoth;

/// <summary>Which loadout is chosen where.</summary>
public sealed class EquipPreset
{
    /// <summary>A number of <see cref="Equip.eType"/>.</summary>
    public int _type;

    /// <summary>0 the last chosen, 1 normal worlds, 2 event worlds, 3 one world.</summary>
    public int _worldType;

    /// <summary>The world, when <see cref="_worldType"/> is 3.</summary>
    public int _worldId;
    public DateTime _prevUpdateTime;
    public DateTime _updateTime;
    public int _slot;
}
