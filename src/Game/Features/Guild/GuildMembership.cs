namespace Brimoth;

/// <summary>What the game does when the server reports that the player has come into a guild, or is no longer in one.</summary>
public static class GuildMembership
{
    private const int NoMemberText = 51584;

    /// <summary>Also when the list of guilds was closed before the answer came.</summary>
    public static void Begin(string guildName)
    {
        var global = Global.Instance;
        global._isJoinedGuild = true;
        global.SetMyGuildName(guildName);
        global.EnableGuildNotification(true, isUpdateServer: false);
    }

    /// <summary>The periodic check also asks for players without a guild; they are told nothing.</summary>
    public static void End()
    {
        var wasMember = Global.Instance._isJoinedGuild;
        Global.Instance.DisconnectGuild();
        if (wasMember)
        {
            InstanceMsg.AddMsg(NoMemberText);
            CloseScreens();
            MainScene.InvokeUpdateNew();
        }
    }

    /// <summary>The zodiac stays: its signs are the player's own.</summary>
    private static void CloseScreens()
    {
        LeagueScreens.CloseAll();
        PopupManager.Find<PopupGuildBossSweep>()?.Close();
        PopupManager.Find<PopupGuildBoss>()?.Close();
        PopupManager.Find<PopupGuildRanking>()?.Close();
        PopupManager.Find<PopupGuildMarkSelect>()?.Close();
        PopupManager.Find<PopupGuild>()?.Close();
    }
}
