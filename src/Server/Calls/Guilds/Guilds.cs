/*
 * Serves a member's own guild: its name and details, its settings, leaving, closing and daily
 * attendance. Views read through GuildBook.Of. Setting changes take the guild lock and store an
 * altered copy, while leaving and closing use GuildBook.ToChange and both end in book.Leave.
 * Attendance touches only the player's own GuildPlayer record and purse.
 */
using System.Text;

namespace Brimoth.GameServer;

public sealed class GetMyGuildName : Rule<GetMyGuildNameReq, GetMyGuildNameAck>
{
    protected override GetMyGuildNameAck Answer(Call call, GetMyGuildNameReq request) =>
        new() { _guildName = GuildBook.Of(call).Guild._name };
}

public sealed class GetMyGuildInfo : Rule<GetMyGuildInfoReq, GetMyGuildInfoAck>
{
    protected override GetMyGuildInfoAck Answer(Call call, GetMyGuildInfoReq request)
    {
        var book = GuildBook.Of(call);
        // Describe supplies the computed figures, such as total power and ranks; the rest comes
        // straight from the guild state.
        var (guild, summary) = (book.Guild, book.Describe<JoinableGuildInfo>(book.Guild));
        return new()
        {
            Name = guild._name,
            TotalMemberBattlePoint_DECIMAL = summary.TotalMemberBattlePoint_DECIMAL,
            JoinWay = guild._joinWay,
            Introduction = guild._introduction,
            Notice = guild._notice,
            MarkSpriteName = guild._mark,
            BossRank = summary.BossRank,
            _guildId = guild._guildId,
            GuildLeagueRanking = summary.GuildLeagueRanking,
            GuildMemberInfos = book.Members,
            MyMemberID = book.MyId,
            AttendedDate = call.Account.Peek<GuildPlayer>()._attended,
            HasApplicant = book.Applicants().Count > 0,
        };
    }
}

/// <summary>Longer texts are cut and control characters dropped: the screen has no message for them.</summary>
public sealed class UpdateGuildSetting : Rule<UpdateGuildSettingReq, UpdateGuildSettingAck>
{
    protected override UpdateGuildSettingAck Answer(Call call, UpdateGuildSettingReq request)
    {
        // The lock comes before the book is built, so the copy made below starts from the current
        // guild and does not overwrite another member's change.
        call.Guilds.Lock();
        var book = new GuildBook(call);
        if (book.MyRole != GuildMemberRole.Master || !CreateGuild.IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        // The changes are made on a copy, so a refusal further down leaves the stored guild as it
        // was.
        var guild = book.Guild with
        {
            _joinWay = request.JoinWay,
            _mark = request.MarkSpriteName,
            _introduction = Sanitize(request.Introduction, GuildBook.Limits._guildIntroductionMaxLength),
            _notice = Sanitize(request.Notice, GuildBook.Limits._guildNoticeMaxLength),
        };
        // The cleaned texts are checked, not the raw ones: dropping a control character can join
        // two halves into a prohibited word, and this form is what gets stored.
        if (GuildRules.IsProhibited(guild._introduction) || GuildRules.IsProhibited(guild._notice))
        {
            throw new Refusal(GuildRules.ProhibitedText);
        }

        call.Guilds.Put(guild);
        return new();
    }

    /// <summary>
    /// Counts whole Unicode characters, so a cut cannot split a surrogate pair. Line breaks are
    /// kept, and dropped characters do not use up the length: a, tab, b, line break, c with length
    /// 3 gives a, b and the line break.
    /// </summary>
    private static string Sanitize(string text, int length) =>
        string.Concat(text.EnumerateRunes().Where(static letter => letter.Value == '\n' || !Rune.IsControl(letter)).Take(length));
}

public sealed class LeaveGuild : Rule<LeaveGuildReq, LeaveGuildAck>
{
    protected override LeaveGuildAck Answer(Call call, LeaveGuildReq request)
    {
        var book = GuildBook.ToChange(call);
        // A master must first hand the role over with TransferGuildMaster or, when alone, use
        // DeleteGuild.
        if (book.MyRole == GuildMemberRole.Master)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MASTER_CANNOT_LEAVE);
        }

        book.Leave();
        return new();
    }
}

public sealed class DeleteGuild : Rule<DeleteGuildReq, DeleteGuildAck>
{
    protected override DeleteGuildAck Answer(Call call, DeleteGuildReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Master, WWWData.STATE.STATE_GUILD_NOT_MASTER);
        // The count includes the master, so 1 means that nobody else is left.
        if (book.Guild._members.Count > 1)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MEMBER_REMAINED);
        }

        book.Leave();
        return new();
    }
}

public sealed class AttendGuild : Rule<AttendGuildReq, AttendGuildAck>
{
    protected override AttendGuildAck Answer(Call call, AttendGuildReq request)
    {
        GuildBook.Of(call);
        var me = call.Account.Get<GuildPlayer>();
        // Attendance is once per calendar day, not per 24 hours: 23:50 and 00:10 the next day both
        // count.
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
