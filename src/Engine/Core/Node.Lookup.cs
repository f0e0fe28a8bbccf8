namespace Brimoth.Engine;

/// <summary>Lookup. Names are data: only direct children count unless the method says "below", hidden ones included.</summary>
public sealed partial class Node
{
    public Node? Child(string name) => Child(name.AsSpan());

    public Node? Child(int index) => (uint)index < (uint)_children.Count ? _children[index] : null;

    /// <summary>Direct children step by step: "UI/HP".</summary>
    public Node? Path(string path)
    {
        var node = this;
        var rest = path.AsSpan();
        while (node is not null && rest.Length > 0)
        {
            var slash = rest.IndexOf('/');
            node = node.Child(slash < 0 ? rest : rest[..slash]);
            rest = slash < 0 ? [] : rest[(slash + 1)..];
        }

        return node;
    }

    private Node? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in _children)
        {
            if (name.SequenceEqual(child.Name))
            {
                return child;
            }
        }

        return null;
    }

    /// <summary>The nearest node of that name at any depth below this one.</summary>
    public Node? Below(string name)
    {
        for (var depth = 1; ; depth++)
        {
            var (found, isDeeper) = AtDepth(name, depth);
            if (found is not null || !isDeeper)
            {
                return found;
            }
        }
    }

    /// <summary>Iterative deepening needs no queue, and trees are wide, not deep.</summary>
    private (Node? Found, bool IsDeeper) AtDepth(string name, int depth)
    {
        var isDeeper = false;
        foreach (var child in _children)
        {
            if (depth == 1)
            {
                if (child.Name == name)
                {
                    return (child, true);
                }

                isDeeper |= child._children.Count > 0;
            }
            else if (child._children.Count > 0)
            {
                var (found, deeper) = child.AtDepth(name, depth - 1);
                if (found is not null)
                {
                    return (found, true);
                }

                isDeeper |= deeper;
            }
        }

        return (null, isDeeper);
    }

    /// <summary>The first node below this one, depth first, whose name holds <paramref name="part"/>.</summary>
    public Node? BelowContaining(string part)
    {
        foreach (var child in _children)
        {
            if (child.Name.Contains(part, StringComparison.Ordinal))
            {
                return child;
            }

            if (child.BelowContaining(part) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>True for this node itself and for all below it.</summary>
    public bool Contains(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node == this)
            {
                return true;
            }
        }

        return false;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
        {
            if (type.IsInstanceOfType(component))
            {
                return component;
            }
        }

        return null;
    }

    /// <summary>The nearest one on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first one on this node or below it, depth first, hidden ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
        {
            return own;
        }

        foreach (var child in _children)
        {
            if (child.GetBelow<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>All on this node and below it, depth first; a snapshot, safe to use while the tree changes.</summary>
    public List<T> AllBelow<T>(bool activeOnly = false) where T : class
    {
        var found = new List<T>();
        Collect(found, activeOnly);
        return found;
    }

    private void Collect<T>(List<T> found, bool activeOnly) where T : class
    {
        if (activeOnly && !ActiveInHierarchy)
        {
            return;
        }

        foreach (var component in _components)
        {
            if (component is T match)
            {
                found.Add(match);
            }
        }

        foreach (var child in _children)
        {
            child.Collect(found, activeOnly);
        }
    }
}
