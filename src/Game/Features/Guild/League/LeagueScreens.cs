namespace Brimoth;

/// <summary>What the league's answers do to the screens, each only while it is open.</summary>
public static class LeagueScreens
{
    /// <summary>Redraws the red dots after a reward became claimable or was claimed.</summary>
    public static void UpdateMarks()
    {
        SceneDirector.GetCurScene()?.InvokeUpdateInventory();
        PopupManager.Find<PopupGuild>()?.UpdateNotification();
        PopupManager.Find<PopupGuildRanking>()?.UpdateIsNew();
        PopupManager.Find<PopupGuildBattleField>()?.UpdateBossInfo();
        PopupManager.Find<PopupGuildBattleField>()?.UpdateRankingNew();
        PopupManager.Find<PopupGuildBattleStart>()?.UpdateBattleReward();
    }

    public static void OpenRanking()
    {
        if (PopupManager.Find<PopupGuild>() is { } guild)
        {
            PopupManager.Open<PopupGuildRanking>().InitPopup(guild);
        }
    }

    /// <summary>Shows new scores on the field and on the open area.</summary>
    /// <param name="mayOpen">A field that is not open opens above the hall.</param>
    public static void ShowField(bool mayOpen)
    {
        if (PopupManager.Find<PopupGuildBattleField>() is { } field)
        {
            field.UpdateView();
            PopupManager.Find<PopupGuildBattleStart>()?.UpdateView();
        }
        else if (mayOpen && PopupManager.Find<PopupGuild>() is { } hall)
        {
            PopupManager.Open<PopupGuildBattleField>().InitPopup(hall._guildData);
        }
    }

    public static void CloseAll()
    {
        PopupManager.Find<PopupGuildBattleField>()?.Close();
        PopupManager.Find<PopupGuildBattleStart>()?.Close();
        PopupManager.Find<PopupGuildBattleSweep>()?.Close();
        PopupManager.Find<PopupGuildBattle_RewardGet>()?.Close();
        PopupManager.Find<PopupGuildBattleRankingTier>()?.Close();
        PopupManager.Find<PopupGuildBattleRanking>()?.Close();
        PopupManager.Find<PopupGuildBattleSchedule>()?.Close();
        PopupManager.Find<PopupGuildBattle_LeagueRewardGet>()?.Close();
    }
}
