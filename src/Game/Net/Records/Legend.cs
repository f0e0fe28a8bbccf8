namespace Brimoth;

/// <summary>An owned legend.</summary>
public sealed class Legend
{
    public int _legendId;
    public int _level;
    public int _fame;
}
