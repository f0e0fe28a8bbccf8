namespace Brimoth;

/// <summary>A pool of nodes by key. An inactive node is free.</summary>
public sealed class NodePool<TKey> where TKey : notnull
{
    private readonly Dictionary<TKey, List<Node>> _nodes = [];

    /// <summary>The first free node of that key, still inactive; null when all are in use.</summary>
    public Node? FindFree(TKey key)
    {
        if (_nodes.TryGetValue(key, out var nodes))
        {
            foreach (var node in nodes)
            {
                if (!node.ActiveSelf)
                {
                    return node;
                }
            }
        }

        return null;
    }

    public Node Add(TKey key, Node node)
    {
        if (!_nodes.TryGetValue(key, out var nodes))
        {
            _nodes[key] = nodes = [];
        }

        nodes.Add(node);
        return node;
    }
}
