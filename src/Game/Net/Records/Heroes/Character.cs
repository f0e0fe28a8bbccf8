namespace Brimoth;

/// <summary>A hero or a monster. What goes over the wire stands here; what follows from it lies with the player's state.</summary>
public sealed partial class Character : BaseObject
{
    public int _level = 1;

    /// <summary>The filled enchant slots of the next enchant level.</summary>
    public List<bool> _equip = [];

    /// <summary>Ids of the potentials.</summary>
    public List<int> _magicList = [];
}
