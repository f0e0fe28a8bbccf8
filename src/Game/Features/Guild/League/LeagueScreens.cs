namespace Brimoth;

/// <summary>What the league's answers do to the screens, each only while it is open.</summary>
public static class LeagueScreens
{
    /// <summary>A reward has come to wait, or was taken.</summary>
    public static void UpdateMarks()
    {
        SceneDirector.GetCurScene()?.InvokeUpdateInventory();
        PopupManager.Find<PopupGuild>()?.UpdateNotification();
        PopupManager.Find<PopupGuildRanking>()?.UpdateIsNew();
    }

    public static void OpenRanking()
    {
        if (PopupManager.Find<PopupGuild>() is { } guild)
        {
            PopupManager.Open<PopupGuildRanking>().InitPopup(guild);
        }
    }

    public static void CloseAll()
    {
        // TODO(PopupGuildBattleField): close the league's eight screens
    }
}
