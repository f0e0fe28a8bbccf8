/*
 * Lets a master close a guild by leaving it as its last member.
 */
namespace Brimoth.GameServer;

public sealed class DeleteGuild : Rule<DeleteGuildReq, DeleteGuildAck>
{
    protected override DeleteGuildAck Answer(Call call, DeleteGuildReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Master, WWWData.STATE.STATE_GUILD_NOT_MASTER);
        // The master counts as a member, so 1 means nobody else is left.
        if (book.Guild._members.Count > 1)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MEMBER_REMAINED);
        }

        book.Leave();
        return new();
    }
}
