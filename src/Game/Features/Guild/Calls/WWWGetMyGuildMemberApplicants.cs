/*
 * Fetches the players who have applied to the guild. A wrong role goes to Handled, and a lost
 * membership is ended by GuildCall.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildMemberApplicants : GuildCall<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_WRONG_ROLE => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class GetMyGuildMemberApplicantsReq : ReqParam;

public sealed class GetMyGuildMemberApplicantsAck : AckParam
{
    public List<GuildMemberApplicantInfo> Applicants = [];
}
