namespace Brimoth;

/// <summary>Level of one characteristic.</summary>
public sealed class CharacteristicData
{
    public int _designId;
    public int _level;
}
