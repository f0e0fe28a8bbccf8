namespace Brimoth;

/// <summary>An owned hero.</summary>
public sealed class Character : BaseObject
{
    public int _level;

    /// <summary>One entry an enchant slot.</summary>
    public List<bool> _equip = [];

    /// <summary>Ids of the potentials.</summary>
    public List<int> _magicList = [];
}
