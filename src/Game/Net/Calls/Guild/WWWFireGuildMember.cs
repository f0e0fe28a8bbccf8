/*
 * Removes a member from the guild: the hall, if open, is told which MemberID went, and the fire
 * count goes up even when the hall is closed.
 */
namespace Brimoth;

public sealed class WWWFireGuildMember : GuildCall<FireGuildMemberReq, FireGuildMemberAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_WRONG_ROLE ? WrongRole(ack) : base.GetAckState(ack);

    protected override void Ack(FireGuildMemberReq req, FireGuildMemberAck ack)
    {
        Hall?.CallbackFireMember(req.MemberID);
        GuildFireCount.Increase();
    }
}

public sealed class FireGuildMemberReq : ReqParam
{
    public int MemberID;
}

public sealed class FireGuildMemberAck : AckParam;
