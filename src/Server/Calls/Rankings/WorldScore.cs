namespace Brimoth.GameServer;

/// <summary>An account's score in one world and week.</summary>
public sealed class WorldScore
{
    public int _worldId;
    public DateTime _monday;

    /// <summary>The others' scores lie around it; 0 before the first fight of the week.</summary>
    public double _par;

    /// <summary>The combat power from which the par follows.</summary>
    public double _parPower;

    /// <summary>The day of the last fight.</summary>
    public DateTime _parDay;

    public double _best;
    public int _stage;
    public DateTime _time;

    /// <summary>The best score for each point of the combat power of its time. It outlasts the week.</summary>
    public double _scoreByPower;

    /// <summary>The rank of the last week with a score, until it is paid; 0 for none.</summary>
    public int _dueRank;
    public int _dueCount;
    public double _dueScore;
}
