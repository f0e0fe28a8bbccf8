using System.Runtime.CompilerServices;

namespace Brimoth.Engine;

/// <summary>The line of a template from which each node comes, for tools that ask for it. The game keeps none.</summary>
public static class NodeOrigins
{
    private static ConditionalWeakTable<Node, string>? _lines;

    /// <summary>From now on, for templates that are still to be read.</summary>
    public static void Keep() => _lines ??= [];

    /// <summary>Such as "content/screens/Popup/Prefab_Popup_Mail.xml:12"; null for a node that code has made.</summary>
    public static string? Of(Node node) => _lines?.TryGetValue(node, out var line) == true ? line : null;

    internal static void Set(Node node, string file, int line)
    {
        if (_lines is not null)
        {
            var inside = file.IndexOf(".zip/", StringComparison.Ordinal);
            var path = inside < 0 ? file : $"content/screens/{Path.ChangeExtension(file[(inside + 5)..], ".xml")}";
            _lines.AddOrUpdate(node, $"{path}:{line}");
        }
    }

    internal static void Copy(Node source, Node copy)
    {
        if (Of(source) is { } line)
        {
            _lines!.AddOrUpdate(copy, line);
        }
    }
}
