namespace Brimoth;

/// <summary>A stage of a normal world with the player's progress in it.</summary>
/// <param name="IsHere">The stage played last in its line of worlds.</param>
public sealed record NormalStageState(DesignStage.Data Row, bool IsHere)
{
    public bool HasBoss => Row._bossCharacterId > 0;

    public bool IsCleared => StageManager.Instance.IsClear(Row);

    public bool IsOpen => StageManager.Instance.IsOpenNormal(Row);

    public bool IsTooStrong => WorldEntry.IsTooWeakFor(Row);

    public bool IsBarred => !IsOpen || IsTooStrong;

    /// <summary>It is won by a number of kills, and that is still to do.</summary>
    public bool AsksConquest => Row._victoryKill > 0 && !IsCleared;

    public bool HasFirstRewards => Row._firstRewardItemType.Count > 0 && StageManager.Instance.GetStageReward(Row._id) is null;

    /// <summary>A fight there can still end in a win, so auto advance applies.</summary>
    public bool CanBeWon => HasBoss ? !IsCleared || HasFirstRewards : AsksConquest;
}
