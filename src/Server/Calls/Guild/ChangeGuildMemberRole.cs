/*
 * Gives a lower member of the guild another role.
 */
namespace Brimoth.GameServer;

public sealed class ChangeGuildMemberRole : Rule<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>
{
    protected override ChangeGuildMemberRoleAck Answer(Call call, ChangeGuildMemberRoleReq request)
    {
        var book = GuildBook.ToChange(call);
        // An enum from a request can hold a number without a name, so that is tested first. The
        // new role must be one the player may manage; RequireLowerMember looks at the member.
        if (!Enum.IsDefined(request.Role) || !GuildRules.MayManage(book.MyRole, request.Role))
        {
            throw new Refusal(Texts.WrongGuildRole);
        }

        call.Guilds.Put(book.Guild.WithRole(book.RequireLowerMember(request.MemberID), request.Role));
        return new();
    }
}
