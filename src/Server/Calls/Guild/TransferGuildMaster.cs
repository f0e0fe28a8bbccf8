/*
 * Hands the guild to another member and makes the old master a deputy.
 */
namespace Brimoth.GameServer;

public sealed class TransferGuildMaster : Rule<TransferGuildMasterReq, TransferGuildMasterAck>
{
    protected override TransferGuildMasterAck Answer(Call call, TransferGuildMasterReq request)
    {
        var book = GuildBook.ToChange(call);
        if (book.MyRole != GuildMemberRole.Master)
        {
            throw new Refusal(Texts.WrongGuildRole);
        }

        var successor = book.RequireLowerMember(request.MemberID);
        // Both role changes go into one Put, so the guild is not stored with two masters or with
        // none.
        call.Guilds.Put(book.Guild.WithRole(successor, GuildMemberRole.Master).WithRole(book.MyId, GuildMemberRole.Deputy));
        return new() { MyNewRole = GuildMemberRole.Deputy };
    }
}
