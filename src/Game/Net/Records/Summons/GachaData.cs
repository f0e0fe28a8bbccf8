namespace Brimoth;

/// <summary>One possible result of a summon offer.</summary>
public sealed class GachaData
{
    public int _idx;
    public int _groupId;

    /// <summary>The hero's or item's id.</summary>
    public int _characterId;

    /// <summary>Weight among the offer's rows.</summary>
    public int _characterSeed;

    /// <summary>A number of <see cref="eType"/>.</summary>
    public short _type;
    public int _count;
    public bool _pickUp;
    public List<int> _bonusRewardGivePoint = [];
    public List<int> _bonusRewardSeed = [];

    public enum eType : short
    {
        character = 1,
        item = 2,
        soulStone = 3,
    }
}
