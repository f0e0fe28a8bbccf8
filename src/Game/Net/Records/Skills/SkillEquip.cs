namespace Brimoth;

/// <summary>One skill preset.</summary>
public sealed class SkillEquip
{
    /// <summary>1 to 10 for active skills, from 101 for passive ones.</summary>
    public int _slot;

    /// <summary>By place; 0 for an empty one.</summary>
    public List<int> _skillIds = [];

    public const int PASSIVE_SLOT_INDEX = 100;
}
