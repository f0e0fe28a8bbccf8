namespace Brimoth;

/// <summary>The way into a fight for the guild.</summary>
public static class GuildFight
{
    public static DesignWorld.Data BossWorld =>
        TableManager.Require<DesignWorld>().GetGuildBossWorld() ?? throw new KeyNotFoundException("No world is the guild boss's.");

    /// <summary>The other members see the hero's power as it is now.</summary>
    public static void Enter(DesignStage.Data stage, bool isAds = false)
    {
        PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
        WorldEntry.Enter(stage, isAds);
    }
}
