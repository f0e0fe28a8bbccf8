/*
 * Fetches the applications to the player's guild and passes them to the hall; with the hall closed
 * they are dropped, and a wrong role is answered through WrongRole.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildMemberApplicants : GuildCall<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_WRONG_ROLE ? WrongRole(ack) : base.GetAckState(ack);

    protected override void Ack(GetMyGuildMemberApplicantsReq req, GetMyGuildMemberApplicantsAck ack) => Hall?.CallbackApplyList(ack);
}

public sealed class GetMyGuildMemberApplicantsReq : ReqParam;

public sealed class GetMyGuildMemberApplicantsAck : AckParam
{
    public List<GuildMemberApplicantInfo> Applicants = [];
}
