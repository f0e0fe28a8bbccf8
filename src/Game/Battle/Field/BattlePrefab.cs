namespace Brimoth;

/// <summary>The templates of what stands and flies on the field.</summary>
public static class BattlePrefab
{
    private const string Folder = "Battle/Prefab/";

    public static Node Get(string name) =>
        ResManager.GetObject(Folder, name) ?? throw new InvalidOperationException($"There is no template {Folder}{name}.");
}
