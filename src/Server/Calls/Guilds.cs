/*
 * Answers the guild requests, from founding and joining to managing members, leaving and daily
 * attendance. Handlers work through a GuildBook made for the call, and its factory states who may
 * ask: a member, a role, or a player without a guild. Those that change a guild take the lock or a
 * ToChange book before reading, run their checks, then store a new GuildState with Put or call
 * AddMember or Leave. What belongs to the player alone, such as attendance and dismissals of the
 * day, sits in the account's GuildPlayer. A failed check throws a Refusal.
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
        // The ranks and total power come from the summary Describe works out; the texts come
        // straight from the guild.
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

public sealed class GetJoinableGuildInfos : Rule<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>
{
    protected override GetJoinableGuildInfosAck Answer(Call call, GetJoinableGuildInfosReq request) =>
        new() { JoinableGuildInfos = GuildBook.OfNoMember(call).List() };
}

public sealed class SearchGuild : Rule<SearchGuildReq, SearchGuildAck>
{
    protected override SearchGuildAck Answer(Call call, SearchGuildReq request)
    {
        var book = GuildBook.OfNoMember(call);
        // A name without a match gives an empty GuildInfo, which the player sees as no result.
        return new() { GuildInfo = call.Guilds.Find(request.GuildName) is { } guild ? book.Describe<SearchedGuildInfo>(guild) : null };
    }
}

/// <summary>
/// Founds a guild with the player as its master, after checking name, mark and joining way.
/// </summary>
public sealed class CreateGuild : Rule<CreateGuildReq, CreateGuildAck>
{
    protected override CreateGuildAck Answer(Call call, CreateGuildReq request)
    {
        // Held from here on, so the name stays free and the next id unused until the guild is
        // stored.
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        if (FindObjection(call, request.Name) is { } code)
        {
            throw new Refusal(code);
        }

        // The joining way arrives as a number, so it may lie outside the enum.
        if (!IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        var (itemId, count) = GuildRules.GetFoundingPrice();
        // Paid after the checks, so a refused request costs nothing, and before Put, so a failed
        // payment leaves no guild.
        call.Purse.Pay(itemId, count);
        var id = call.Guilds.NextId;
        call.Guilds.Put(new() { _guildId = id, _name = request.Name, _mark = request.MarkSpriteName, _joinWay = request.JoinWay });
        // Follows Put, because the founder is added by the id of a stored guild.
        call.Guilds.AddMember(id, book.MyId, GuildMemberRole.Master);
        return new() { MemberID = book.MyId, AttendedDate = call.Account.Peek<GuildPlayer>()._attended };
    }

    /// <summary>Marks are pictures named 001, 002 and so on.</summary>
    public static bool IsMark(string name) =>
        name.Length == GuildBook.Limits._guildMarkSpriteNameFixedLength && name.All(char.IsAsciiDigit);

    /// <summary>
    /// Gives the first objection in this order, or null when there is none: a player below the
    /// opening level who picks a taken name hears only about the level.
    /// </summary>
    private static WWWData.STATE? FindObjection(Call call, string name) =>
        call.User._level < GuildRules.OpenLevel ? WWWData.STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL
        : !GuildRules.IsNameLength(name) ? WWWData.STATE.STATE_GUILD_WRONG_NAME_LENGTH
        : GuildRules.IsProhibited(name) || name.Any(char.IsControl) ? WWWData.STATE.STATE_GUILD_UNAVAILABLE_NAME
        : call.Guilds.Find(name) is not null ? WWWData.STATE.STATE_GUILD_DUPLICATED_NAME
        : null;
}

/// <summary>
/// Joins a guild at once, or applies when the guild wants approval.
/// </summary>
public sealed class JoinGuild : Rule<JoinGuildReq, JoinGuildAck>
{
    /// <summary>Between two guilds.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromDays(1);

    protected override JoinGuildAck Answer(Call call, JoinGuildReq request)
    {
        // Locked before the guild is read, so the places counted below are still right when the
        // member is added.
        call.Guilds.Lock();
        var book = GuildBook.OfNoMember(call);
        var guild = call.Guilds.Find(request.GuildName) ?? throw new Refusal(WWWData.STATE.STATE_GUILD_NOT_EXIST);
        // Leaving on Monday at 15:00 blocks until Tuesday at 15:00, when joining is allowed again.
        // On Tuesday at 09:00 the refusal carries the six hours left.
        if (call.Account.Peek<GuildPlayer>()._left + Pause is var end && call.Now < end)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED)
            {
                Answer = new JoinGuildAck { RemainedJoiningTimeLimit = end - call.Now },
            };
        }

        // Comes before the approval branch, so nobody applies to a full guild.
        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        if (guild._joinWay == GuildJoinWay.Approval)
        {
            // The answer stays empty: the player has only applied and has no members or notice to
            // see.
            Apply(call, guild);
            return new();
        }

        call.Guilds.AddMember(guild._guildId, book.MyId);
        return new()
        {
            TotalMemberBattlePoint_DECIMAL = book.Power,
            Notice = guild._notice,
            GuildMemberInfos = book.Members,
            MyMemberID = book.MyId,
        };
    }

    /// <summary>
    /// Runs under the lock taken in Answer. One application per player and guild is kept, and a
    /// repeated one is refused, not renewed.
    /// </summary>
    private static void Apply(Call call, GuildState guild)
    {
        if (guild.FindApplication(call.User._id) is not null)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_APPLIED);
        }

        // At the limit the guild takes no more: with 20, the twentieth application passes and the
        // twenty-first does not.
        if (guild._applications.Count >= GuildBook.Limits._guildApplicantMaxCount)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY);
        }

        call.Guilds.Put(guild.WithApplication(call.User._id, call.Now));
    }
}

public sealed class GetMyGuildMemberApplicants : Rule<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
    /// <summary>
    /// The book is asked for with the Deputy role, because applicants are the business of those who
    /// may accept them.
    /// </summary>
    protected override GetMyGuildMemberApplicantsAck Answer(Call call, GetMyGuildMemberApplicantsReq request) => new()
    {
        Applicants = GuildBook.Of(call, GuildMemberRole.Deputy).Applicants().ConvertAll(static player => new GuildMemberApplicantInfo
        {
            ApplicantID = player.Id,
            UserName = player.Name,
            Level = player.Level,
            RecentlyLoggedInAt = player.LastLogin,
            DesignCharacterID = player.HeroId,
            BattlePoint_DECIMAL = player.Power,
            LegendID = player.LegendId,
            DesignStageId = player.StageId,
        }),
    };
}

/// <summary>
/// Settles one application. Accepting makes the player a member; refusing only removes the
/// application.
/// </summary>
public sealed class AcceptOrRefuseGuildMemberApplicant
    : Rule<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    protected override AcceptOrRefuseGuildMemberApplicantAck Answer(Call call, AcceptOrRefuseGuildMemberApplicantReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var guild = book.Guild;
        // The application may have been settled by another officer since the list was shown. A
        // player without a profile gets the same refusal.
        if (guild.FindApplication(request.ApplicantID) is null || book.Profile(request.ApplicantID) is not { } player)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        }

        // Handled before the check for space, so a full guild can still turn applicants down.
        if (!request.IsAccepted)
        {
            call.Guilds.Put(guild.WithoutApplication(player.Id));
            return new();
        }

        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        // The profile was read before the change, and the answer is filled from it.
        call.Guilds.AddMember(guild._guildId, player.Id);
        return new()
        {
            MemberID = player.Id,
            Level = player.Level,
            RecentlyLoggedInAt = player.LastLogin,
            DesignCharacterID = player.HeroId,
            BattlePoint_DECIMAL = player.Power,
            LegendID = player.LegendId,
            DesignStageId = player.StageId,
        };
    }
}

/// <summary>
/// Gives a member another role, within what the player's own role may manage.
/// </summary>
public sealed class ChangeGuildMemberRole : Rule<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>
{
    protected override ChangeGuildMemberRoleAck Answer(Call call, ChangeGuildMemberRoleReq request)
    {
        var book = GuildBook.ToChange(call);
        // Checks the new role only; whether the member may be changed is left to Below on the next
        // step. IsDefined comes first, as the request may hold any number.
        if (!Enum.IsDefined(request.Role) || !GuildRules.MayManage(book.MyRole, request.Role))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Guilds.Put(book.Guild.WithRole(book.Below(request.MemberID), request.Role));
        return new();
    }
}

public sealed class TransferGuildMaster : Rule<TransferGuildMasterReq, TransferGuildMasterAck>
{
    protected override TransferGuildMasterAck Answer(Call call, TransferGuildMasterReq request)
    {
        var book = GuildBook.ToChange(call);
        if (book.MyRole != GuildMemberRole.Master)
        {
            throw new Refusal(Texts.Closed);
        }

        // The second WithRole works on the result of the first, so one Put stores both changes and
        // the guild has one master throughout.
        call.Guilds.Put(book.Guild.WithRole(book.Below(request.MemberID), GuildMemberRole.Master).WithRole(book.MyId, GuildMemberRole.Deputy));
        return new() { MyNewRole = GuildMemberRole.Deputy };
    }
}

/// <summary>
/// Expels a member, with the number of dismissals that day counting in the decision.
/// </summary>
public sealed class FireGuildMember : Rule<FireGuildMemberReq, FireGuildMemberAck>
{
    protected override FireGuildMemberAck Answer(Call call, FireGuildMemberReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var me = call.Account.Get<GuildPlayer>();
        // A count from an earlier day no longer matters: two dismissals yesterday give 0 today,
        // and the next one stores 1 with today's date.
        var firedToday = me._firedDay >= call.Now.Date ? me._fired : 0;
        if (!GuildRules.MayExpelAnother(book.MyRole, firedToday))
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_WRONG_ROLE);
        }

        (me._fired, me._firedDay) = (firedToday + 1, call.Now.Date);
        call.Guilds.Put(book.Guild.WithoutMember(book.Below(request.MemberID)));
        return new();
    }
}

/// <summary>Longer texts are cut and control characters dropped: the screen has no message for them.</summary>
public sealed class UpdateGuildSetting : Rule<UpdateGuildSettingReq, UpdateGuildSettingAck>
{
    protected override UpdateGuildSettingAck Answer(Call call, UpdateGuildSettingReq request)
    {
        call.Guilds.Lock();
        // The role is checked below rather than by a factory, so the lock is taken by hand above.
        var book = new GuildBook(call);
        if (book.MyRole != GuildMemberRole.Master || !CreateGuild.IsMark(request.MarkSpriteName) || !Enum.IsDefined(request.JoinWay))
        {
            throw new Refusal(Texts.Closed);
        }

        // A changed copy; the stored guild stays as it was until Put, even when the words are
        // refused.
        var guild = book.Guild with
        {
            _joinWay = request.JoinWay,
            _mark = request.MarkSpriteName,
            _introduction = Cut(request.Introduction, GuildBook.Limits._guildIntroductionMaxLength),
            _notice = Cut(request.Notice, GuildBook.Limits._guildNoticeMaxLength),
        };
        // Looks at the cut texts, so a word beyond the limit does not count.
        if (GuildRules.IsProhibited(guild._introduction) || GuildRules.IsProhibited(guild._notice))
        {
            throw new Refusal(GuildRules.ProhibitedText);
        }

        call.Guilds.Put(guild);
        return new();
    }

    /// <summary>
    /// Line feeds stay while tabs and carriage returns go: "a\r\nb" becomes "a\nb". Length counts
    /// runes after this filter, so a surrogate pair is one letter and is not cut in half.
    /// </summary>
    private static string Cut(string text, int length) =>
        string.Concat(text.EnumerateRunes().Where(static letter => letter.Value == '\n' || !Rune.IsControl(letter)).Take(length));
}

public sealed class LeaveGuild : Rule<LeaveGuildReq, LeaveGuildAck>
{
    protected override LeaveGuildAck Answer(Call call, LeaveGuildReq request)
    {
        var book = GuildBook.ToChange(call);
        // A master must first hand the guild on with TransferGuildMaster or, when alone, use
        // DeleteGuild.
        if (book.MyRole == GuildMemberRole.Master)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MASTER_CANNOT_LEAVE);
        }

        book.Leave();
        return new();
    }
}

/// <summary>
/// Ends a guild that has only its master left.
/// </summary>
public sealed class DeleteGuild : Rule<DeleteGuildReq, DeleteGuildAck>
{
    protected override DeleteGuildAck Answer(Call call, DeleteGuildReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Master, WWWData.STATE.STATE_GUILD_NOT_MASTER);
        // The master is counted too, so more than one means that others remain.
        if (book.Guild._members.Count > 1)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_MEMBER_REMAINED);
        }

        // Deleting is the last member's leaving; LeaveGuild takes the same path but turns the
        // master away.
        book.Leave();
        return new();
    }
}

/// <summary>
/// Gives the attendance gift once per calendar day.
/// </summary>
public sealed class AttendGuild : Rule<AttendGuildReq, AttendGuildAck>
{
    protected override AttendGuildAck Answer(Call call, AttendGuildReq request)
    {
        // The book itself is not used; the call is here for its check on the player's guild.
        GuildBook.Of(call);
        var me = call.Account.Get<GuildPlayer>();
        // Dates are compared, not 24 hours: attending at 23:59 and again at 00:01 is allowed.
        if (me._attended.Date >= call.Now.Date)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_ALREADY_ATTENDED);
        }

        // GetMyGuildInfo shows this time as AttendedDate.
        me._attended = call.Now;
        var gift = call.Definitions.Lists.GuildAttendance;
        call.Purse.Gain(gift.Item, gift.Count);
        return new() { AttendanceRewardItem = new(gift.Item, gift.Count) };
    }
}
