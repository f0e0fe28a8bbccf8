namespace Brimoth;

/// <summary>The town.</summary>
public sealed class TownInfo
{
    public int _level;
}
