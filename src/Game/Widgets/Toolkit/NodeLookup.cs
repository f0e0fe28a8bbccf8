namespace Brimoth;

/// <summary>Look-ups that must succeed: a failure names the node and the path. An empty path is the node itself.</summary>
public static class NodeLookup
{
    public static Node Require(this Node node, string path) =>
        node.Path(path) ?? throw new KeyNotFoundException($"{node} has no node \"{path}\".");

    public static T Require<T>(this Node node, string path = "") where T : class
    {
        var found = node.Require(path);
        return found.Get<T>() ?? throw new KeyNotFoundException($"{found} has no {typeof(T).Name}.");
    }

    /// <summary>The nearest node of that name at any depth.</summary>
    public static Node RequireBelow(this Node node, string name) =>
        node.Below(name) ?? throw new KeyNotFoundException($"{node} has no node \"{name}\" at any depth.");

    /// <summary>Adds a copy of a stored template, such as ("Prefab/Card/", "Prefab_ItemCard").</summary>
    public static Node AddTemplate(this Node parent, string folder, string name) =>
        parent.AddChild(ResManager.RequireObject(folder, name));
}
