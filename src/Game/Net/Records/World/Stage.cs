namespace Brimoth;

/// <summary>A stage that the player has cleared or opened.</summary>
public sealed class Stage
{
    public long _idx;
    public int _userId;
    public int _worldId;

    /// <summary>The number within the world.</summary>
    public int _stage;
    public int _playCount;

    public DesignWorld.Data? GetDesignWorld() => TableManager.Get<DesignWorld>()?.GetData(_worldId);

    public DesignStage.Data? GetDesignStage() => TableManager.Get<DesignStage>()?.GetStage(_worldId, _stage);
}
