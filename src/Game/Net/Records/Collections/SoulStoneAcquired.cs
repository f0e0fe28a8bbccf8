namespace Brimoth;

/// <summary>A kind of soul stone that the player has ever owned.</summary>
public sealed class SoulStoneAcquired
{
    public int _designId;
}
