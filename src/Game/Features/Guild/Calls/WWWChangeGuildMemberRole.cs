/*
 * Asks the server to give a member another role; GuildCall alone sorts the results.
 */
namespace Brimoth;

public sealed class WWWChangeGuildMemberRole : GuildCall<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>;

public sealed class ChangeGuildMemberRoleReq : ReqParam
{
    public int MemberID;
    public GuildMemberRole Role;
}

public sealed class ChangeGuildMemberRoleAck : AckParam;
