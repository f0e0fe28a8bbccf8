namespace Brimoth.GameServer;

/// <summary>An account's scores in all ranked worlds.</summary>
public sealed class WorldScores
{
    public List<WorldScore> _list = [];
}
