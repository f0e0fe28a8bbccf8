namespace Brimoth;

/// <summary>Level of one keep mark.</summary>
public sealed class KeepMark
{
    public int _designId;
    public int _level;
    public int _failCount;
}
