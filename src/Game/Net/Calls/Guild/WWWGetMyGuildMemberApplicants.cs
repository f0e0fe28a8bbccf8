namespace Brimoth;

public sealed class WWWGetMyGuildMemberApplicants : WWWData<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>;

public sealed class GetMyGuildMemberApplicantsReq : ReqParam;

public sealed class GetMyGuildMemberApplicantsAck : AckParam
{
    public List<GuildMemberApplicantInfo> Applicants = [];
}
