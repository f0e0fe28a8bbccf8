namespace Brimoth;

/// <summary>The way through a battle background that the monsters of a wave walk: its node's children, first to last.</summary>
public sealed class BattlePatternPath : Component
{
    public IReadOnlyList<Node> _pathPoint => Node.Children;
}
