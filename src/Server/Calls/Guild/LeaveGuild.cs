/*
 * Takes the player out of the guild through GuildBook.Leave, except its master, who is refused
 * before anything changes.
 */
namespace Brimoth.GameServer;

public sealed class LeaveGuild : Rule<LeaveGuildReq, LeaveGuildAck>
{
    protected override LeaveGuildAck Answer(Call call, LeaveGuildReq request)
    {
        var book = GuildBook.ToChange(call);
        if (book.MyRole == GuildMemberRole.Master)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MASTER_CANNOT_LEAVE);
        }

        book.Leave();
        return new();
    }
}
