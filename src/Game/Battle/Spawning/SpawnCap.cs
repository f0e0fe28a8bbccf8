namespace Brimoth;

public static class SpawnCap
{
    /// <summary>Whether one more enemy may come: no more than the goal still needs, and no more than a continual stage holds.</summary>
    public static bool Allows(DesignStage.Data stage, int living, int killsNeeded, bool isUncapped) =>
        isUncapped
        || !((stage._victoryKill > 0 && living >= killsNeeded)
            || (stage is { _respawnType: DesignStage.Data.RespawnType.Continual_Respawn, _respawnTime: [_, var cap, ..] } && living >= cap));
}
