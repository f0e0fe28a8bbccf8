/*
 * Expels one member by id. A wrong role goes to Handled, and other results go to GuildCall.
 */
namespace Brimoth;

public sealed class WWWFireGuildMember : GuildCall<FireGuildMemberReq, FireGuildMemberAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_WRONG_ROLE => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class FireGuildMemberReq : ReqParam
{
    public int MemberID;
}

public sealed class FireGuildMemberAck : AckParam;
