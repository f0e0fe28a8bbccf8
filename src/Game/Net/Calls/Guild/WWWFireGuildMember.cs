namespace Brimoth;

public sealed class WWWFireGuildMember : WWWData<FireGuildMemberReq, FireGuildMemberAck>;

public sealed class FireGuildMemberReq : ReqParam
{
    public int MemberID;
}

public sealed class FireGuildMemberAck : AckParam;
