namespace Brimoth.GameServer;

/// <summary>The skin that each hero wore when another last took his place, by his id; 0 for none.</summary>
public sealed class Wardrobe
{
    public Dictionary<int, int> _skins = [];
}
