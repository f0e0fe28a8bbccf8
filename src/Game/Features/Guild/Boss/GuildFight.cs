namespace Brimoth;

/// <summary>Starts a fight against the guild boss or in the league.</summary>
public static class GuildFight
{
    public static DesignWorld.Data BossWorld =>
        TableManager.Require<DesignWorld>().GetGuildBossWorld() ?? throw new KeyNotFoundException("No world is the guild boss's.");

    /// <summary>Reports the combat power first, so that the other members see the current one.</summary>
    public static void Enter(DesignStage.Data stage, bool isAds = false)
    {
        PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
        WorldEntry.Enter(stage, isAds);
    }
}
