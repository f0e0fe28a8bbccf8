/*
 * Takes the player out of the guild and, on success, drops the client's guild state; a master who
 * cannot leave gets the WrongRole answer.
 */
namespace Brimoth;

public sealed class WWWLeaveGuild : GuildCall<LeaveGuildReq, LeaveGuildAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result is STATE.STATE_GUILD_WRONG_ROLE or STATE.STATE_GUILD_MASTER_CANNOT_LEAVE ? WrongRole(ack) : base.GetAckState(ack);

    protected override void Ack(LeaveGuildReq req, LeaveGuildAck ack) => Global.Instance.DisconnectGuild();
}

public sealed class LeaveGuildReq : ReqParam;

public sealed class LeaveGuildAck : AckParam;
