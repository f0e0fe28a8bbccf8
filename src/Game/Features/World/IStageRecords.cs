namespace Brimoth;

/// <summary>Who has cleared what: the client's progress, or an account of the server.</summary>
public interface IStageRecords
{
    /// <summary>How often a stage was cleared; 0 for never.</summary>
    int PlayCount(int worldId, int stage);

    bool IsClear(int worldId, int stage);

    /// <summary>The number of cleared stages of a world.</summary>
    int ClearCount(int worldId);
}
