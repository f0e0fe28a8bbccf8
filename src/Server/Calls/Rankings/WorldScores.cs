namespace Brimoth.GameServer;

public sealed class WorldScores
{
    public List<WorldScore> _list = [];
}
