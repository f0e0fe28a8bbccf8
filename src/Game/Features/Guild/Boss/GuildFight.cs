namespace Brimoth;

/// <summary>Starts a fight against the guild boss or in the league.</summary>
public static class GuildFight
{
    public static DesignWorld.Data BossWorld =>
        TableManager.Require<DesignWorld>().GetGuildBossWorld() ?? throw new KeyNotFoundException("No world is the guild boss's.");

    public static bool HasDefenceFor(DesignStage.Data stage) =>
        (PartyManager.Instance.GetCurrentPartyBattleCharacter()?.GetDefence() ?? 0) >= stage._minBattlePoint;

    /// <summary>The highest level of the boss that the hero's defence allows.</summary>
    public static DesignStage.Data FindHighestLevel()
    {
        var levels = TableManager.Require<DesignStage>().GetDataFromWorld(BossWorld._id)!.Values;
        return levels.Where(HasDefenceFor).MaxBy(static stage => stage._stage) ?? levels.First();
    }

    /// <summary>Reports the combat power first, so that the other members see the current one.</summary>
    public static void Enter(DesignStage.Data stage, bool isAds = false)
    {
        PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
        WorldEntry.Enter(stage, isAds);
    }
}
