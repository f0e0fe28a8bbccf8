namespace Brimoth;

/// <summary>An owned power stone.</summary>
public sealed class PowerStone
{
    public int _powerStoneId;
    public int _level;
}
