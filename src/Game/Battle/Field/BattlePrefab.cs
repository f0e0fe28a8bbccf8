namespace Brimoth;

/// <summary>Loads the templates of units, projectiles, labels and banners.</summary>
public static class BattlePrefab
{
    private const string Folder = "Battle/Prefab/";

    public static Node Get(string name) => ResManager.RequireObject(Folder, name);
}
