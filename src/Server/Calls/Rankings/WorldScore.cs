namespace Brimoth.GameServer;

/// <summary>An account's score in one world and week.</summary>
public sealed class WorldScore
{
    public int _worldId;
    public DateTime _monday;

    /// <summary>The first of the week: the others' scores lie around it.</summary>
    public double _first;
    public int _firstStage;
    public double _best;
    public int _stage;
    public DateTime _time;

    /// <summary>The rank of the last week with a score, until it is paid; 0 for none.</summary>
    public int _dueRank;
    public int _dueCount;
    public double _dueScore;
}
