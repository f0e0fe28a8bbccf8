/*
 * Gives a guild member the attendance gift, once per calendar day.
 */
namespace Brimoth.GameServer;

public sealed class AttendGuild : Rule<AttendGuildReq, AttendGuildAck>
{
    protected override AttendGuildAck Answer(Call call, AttendGuildReq request)
    {
        GuildBook.Of(call);
        var me = call.Account.Get<GuildPlayer>();
        // Dates are compared, not hours: who attended at 23:50 may do so again at 00:05.
        if (me._attended.Date >= call.Now.Date)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_ATTENDED);
        }

        me._attended = call.Now;
        var gift = call.Definitions.Lists.GuildAttendance;
        call.Purse.Gain(gift.Item, gift.Count);
        return new() { AttendanceRewardItem = new(gift.Item, gift.Count) };
    }
}
