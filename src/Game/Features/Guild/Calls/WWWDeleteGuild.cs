/*
 * Dissolves the player's guild.
 */
namespace Brimoth;

public sealed class WWWDeleteGuild : GuildCall<DeleteGuildReq, DeleteGuildAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_NOT_MASTER or STATE.STATE_GUILD_MEMBER_REMAINED => HandledWithBox(ack, 46041),
        STATE.STATE_GUILD_WRONG_ROLE => Handled(ack),
        _ => base.GetAckState(ack),
    };

    /// <summary>
    /// Disconnects directly rather than through EndMembership, so the player gets no message that
    /// he has lost his membership.
    /// </summary>
    protected override void Ack(DeleteGuildReq req, DeleteGuildAck ack) => Global.Instance.DisconnectGuild();
}

public sealed class DeleteGuildReq : ReqParam;

public sealed class DeleteGuildAck : AckParam;
