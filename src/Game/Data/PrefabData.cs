namespace Brimoth;

/// <summary>A template, as table rows name it.</summary>
public sealed class PrefabData
{
    public string _folder = "";
    public string _prefab = "";

    public bool IsActive => _prefab.Length > 0;
}
