namespace Brimoth;

/// <summary>A guild call. A "not a member" answer ends the membership on the client too.</summary>
public abstract class GuildCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    /// <summary>The guild's screen, if it is open.</summary>
    protected static PopupGuild? Hall => PopupManager.Find<PopupGuild>();

    protected static PopupGuildList? GuildList => PopupManager.Find<PopupGuildList>();

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result == STATE.STATE_GUILD_NOT_MEMBER)
        {
            return NotMember(ack);
        }

        if (TextNumber(ack) is Texts.MemberLeft or Texts.WrongGuildRole)
        {
            PopupGuild.Reload();
        }

        return base.GetAckState(ack);
    }

    protected static bool NotMember(AckParam ack)
    {
        GuildMembership.End();
        return Handled(ack);
    }

    /// <summary>The hall shows a role that the player no longer has; opening it again brings the true one.</summary>
    protected static bool WrongRole(AckParam ack)
    {
        Hall?.Close();
        return HandledWithToast(ack, Texts.WrongGuildRole);
    }

    /// <summary>The player belongs to a guild without knowing: opens it.</summary>
    protected static bool AlreadyJoined(AckParam ack)
    {
        Global.Instance._isJoinedGuild = true;
        WebConnector.Add<WWWGetMyGuildInfo>().Req();
        GuildList?.Close();
        return Handled(ack);
    }
}
