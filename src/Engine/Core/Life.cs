using System.Diagnostics.CodeAnalysis;

namespace Brimoth.Engine;

/// <summary>Tells whether a node or component still exists.</summary>
public static class Life
{
    /// <summary>False for null and for the destroyed. "?." and "is null" do not notice a destroyed object.</summary>
    public static bool Alive([NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };

    /// <inheritdoc cref="Alive(Node?)"/>
    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };
}
