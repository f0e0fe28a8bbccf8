namespace Brimoth;

/// <summary>A call of guild members. The answer to somebody who no longer is one ends his membership here too.</summary>
public abstract class GuildCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    private const int NoMemberText = 51584;
    private const int WrongRoleText = 826011;

    /// <summary>The guild's screen, if it is open.</summary>
    protected static PopupGuild? Hall => PopupManager.Find<PopupGuild>();

    protected static PopupGuildList? GuildList => PopupManager.Find<PopupGuildList>();

    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_NOT_MEMBER ? Left(ack) : base.GetAckState(ack);

    protected static bool Left(AckParam ack)
    {
        EndMembership();
        return Handled(ack);
    }

    /// <summary>The periodic check also asks for players without a guild; they are told nothing.</summary>
    protected static void EndMembership()
    {
        if (Global.Instance._isJoinedGuild)
        {
            InstanceMsg.AddMsg(NoMemberText);
            MainScene.InvokeUpdateNew();
        }

        Global.Instance.DisconnectGuild();
        Hall?.Close();
    }

    /// <summary>The hall shows a role that the player no longer has; opening it again brings the true one.</summary>
    protected static bool WrongRole(AckParam ack)
    {
        Hall?.Close();
        return HandledWithToast(ack, WrongRoleText);
    }

    /// <summary>The player belongs to a guild without knowing: opens it.</summary>
    protected static bool AlreadyJoined(AckParam ack)
    {
        Global.Instance._isJoinedGuild = true;
        WebConnector.Add<WWWGetMyGuildInfo>().Req();
        GuildList?.Close();
        return Handled(ack);
    }

    /// <summary>Holds also when the list of guilds was closed before the answer came.</summary>
    protected static void BeginMembership(string guildName)
    {
        var global = Global.Instance;
        global._isJoinedGuild = true;
        global.SetMyGuildName(guildName);
        global.EnableGuildNotification(true, isUpdateServer: false);
    }
}
