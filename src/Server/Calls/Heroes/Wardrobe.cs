namespace Brimoth.GameServer;

/// <summary>The skin in which each hero was last relieved, by his id; 0 for none.</summary>
public sealed class Wardrobe
{
    public Dictionary<int, int> _skins = [];
}
