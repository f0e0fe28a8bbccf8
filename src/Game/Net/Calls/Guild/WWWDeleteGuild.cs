/*
 * Sends the request to delete the player's guild and, once it succeeds, drops the client's guild
 * state through DisconnectGuild.
 */
namespace Brimoth;

public sealed class WWWDeleteGuild : GuildCall<DeleteGuildReq, DeleteGuildAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        switch (ack._result)
        {
            // Both refusals close the hall, if it is open, and share one message box.
            case STATE.STATE_GUILD_NOT_MASTER or STATE.STATE_GUILD_MEMBER_REMAINED:
                Hall?.Close();
                return HandledWithBox(ack, GuildTexts.MembersRemain);
            case STATE.STATE_GUILD_WRONG_ROLE:
                return WrongRole(ack);
            default:
                return base.GetAckState(ack);
        }
    }

    protected override void Ack(DeleteGuildReq req, DeleteGuildAck ack) => Global.Instance.DisconnectGuild();
}

public sealed class DeleteGuildReq : ReqParam;

public sealed class DeleteGuildAck : AckParam;
