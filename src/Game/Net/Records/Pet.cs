namespace Brimoth;

/// <summary>An owned pet.</summary>
public sealed class Pet
{
    public int _designId;
    public int _level;
}
