namespace Brimoth;

/// <summary>An owned relic.</summary>
public sealed class Relic
{
    public int _relicId;
    public int _level;
}
