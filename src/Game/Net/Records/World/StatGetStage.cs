namespace Brimoth;

/// <summary>How often a stage was cleared by everybody.</summary>
public sealed class StatGetStage
{
    public int _worldId;
    public int _stageId;
    public long _clearCount;

    /// <summary>When the client received these statistics.</summary>
    public DateTime _updateTime;
}
