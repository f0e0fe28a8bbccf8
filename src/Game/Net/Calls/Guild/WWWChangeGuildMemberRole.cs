/*
 * Changes a guild member's role. The answer is empty, so the guild's screen, if open, takes the
 * member and the role from the request.
 */
namespace Brimoth;

public sealed class WWWChangeGuildMemberRole : GuildCall<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>
{
    protected override void Ack(ChangeGuildMemberRoleReq req, ChangeGuildMemberRoleAck ack) => Hall?.ChangeRole(req.MemberID, req.Role);
}

public sealed class ChangeGuildMemberRoleReq : ReqParam
{
    public int MemberID;
    public GuildMemberRole Role;
}

public sealed class ChangeGuildMemberRoleAck : AckParam;
