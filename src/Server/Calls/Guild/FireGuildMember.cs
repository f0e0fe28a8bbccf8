/*
 * Removes a lower member from the guild, within the number of expulsions a day that the player's
 * role allows.
 */
namespace Brimoth.GameServer;

public sealed class FireGuildMember : Rule<FireGuildMemberReq, FireGuildMemberAck>
{
    protected override FireGuildMemberAck Answer(Call call, FireGuildMemberReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var me = call.Account.Get<GuildPlayer>();
        // The count belongs to the day stored with it; on a later day it starts again from 0.
        var firedToday = me._firedDay >= call.Now.Date ? me._fired : 0;
        if (!GuildRules.MayExpelAnother(book.MyRole, firedToday))
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_WRONG_ROLE);
        }

        (me._fired, me._firedDay) = (firedToday + 1, call.Now.Date);
        book.Remove(book.RequireLowerMember(request.MemberID));
        return new();
    }
}
