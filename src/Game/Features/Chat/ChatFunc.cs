namespace Brimoth;

/// <summary>The player's own lines as JSON; empty for the guild tab of a player without a guild.</summary>
public static class ChatFunc
{
    public static string Chat(string msg, bool IsGuildChat)
    {
        var global = Global.Instance;
        if (IsGuildChat && !global._isJoinedGuild)
        {
            return "";
        }

        var line = new ChatData(
            ChatManager.Instance._chatChannel, global._User._name, global._User.GetUserCode(), MyWorldBossRank.Instance.GetWorldBossRank(),
            IsGuildChat ? ChatRules.GuildTab : ChatRules.NormalTab, IsGuildChat ? global.GetMyGuildName() : "", ChatBlockList.OwnServer);
        line.SetConditionString(ChatData.ConditionValue.normal, msg);
        return WireJson.WriteText(line);
    }

    /// <summary>A line without a message: the name travels beside it.</summary>
    public static string KickGuildUser(bool IsGuildChat) => Chat("", IsGuildChat);
}
