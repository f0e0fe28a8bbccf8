/*
 * Manages the people in a guild: applicants, roles, the master's seat and expulsion. Rules that
 * change something get their book from GuildBook.ToChange, check the caller's role and the target,
 * and then store a changed guild state through call.Guilds. Applicants become members through
 * AddMember, while role changes and expulsions replace the guild with an altered one.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildMemberApplicants : Rule<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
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

public sealed class AcceptOrRefuseGuildMemberApplicant
    : Rule<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    protected override AcceptOrRefuseGuildMemberApplicantAck Answer(Call call, AcceptOrRefuseGuildMemberApplicantReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var guild = book.Guild;
        // The applicant needs both a waiting application and a profile that can be found. If
        // either is missing, the deputy is told that the applicant has already joined.
        if (guild.FindApplication(request.ApplicantID) is null || book.Profile(request.ApplicantID) is not { } player)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        }

        // Turning someone down is handled before the capacity check, so it also works in a full
        // guild.
        if (!request.IsAccepted)
        {
            call.Guilds.Put(guild.WithoutApplication(player.Id));
            return new();
        }

        // Capacity is checked again here because the guild may have filled up since the player
        // applied.
        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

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

public sealed class ChangeGuildMemberRole : Rule<ChangeGuildMemberRoleReq, ChangeGuildMemberRoleAck>
{
    protected override ChangeGuildMemberRoleAck Answer(Call call, ChangeGuildMemberRoleReq request)
    {
        var book = GuildBook.ToChange(call);
        // Covers the new role: it must be a defined value and one that the caller's own role may
        // manage. RequireLowerMember below covers the member's present standing, so both ends of
        // the change are checked.
        if (!Enum.IsDefined(request.Role) || !GuildRules.MayManage(book.MyRole, request.Role))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Guilds.Put(book.Guild.WithRole(book.RequireLowerMember(request.MemberID), request.Role));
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

        // The successor is checked before either role changes.
        var successor = book.RequireLowerMember(request.MemberID);
        // Both role changes go into a single Put, so the guild is not stored with two masters or
        // with none.
        call.Guilds.Put(book.Guild.WithRole(successor, GuildMemberRole.Master).WithRole(book.MyId, GuildMemberRole.Deputy));
        return new() { MyNewRole = GuildMemberRole.Deputy };
    }
}

public sealed class FireGuildMember : Rule<FireGuildMemberReq, FireGuildMemberAck>
{
    protected override FireGuildMemberAck Answer(Call call, FireGuildMemberReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var me = call.Account.Get<GuildPlayer>();
        // The count holds for one day and needs no reset job: 2 expulsions stored yesterday read
        // as 0 today, while 2 stored today stay 2 and become 3 below.
        var firedToday = me._firedDay >= call.Now.Date ? me._fired : 0;
        // The allowance depends on the caller's role and on the number already expelled today, so
        // this refusal can also mean that the day's limit is reached.
        if (!GuildRules.MayExpelAnother(book.MyRole, firedToday))
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_WRONG_ROLE);
        }

        (me._fired, me._firedDay) = (firedToday + 1, call.Now.Date);
        call.Guilds.Put(book.Guild.WithoutMember(book.RequireLowerMember(request.MemberID)));
        return new();
    }
}
