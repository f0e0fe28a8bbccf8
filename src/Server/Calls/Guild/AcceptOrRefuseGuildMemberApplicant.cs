/*
 * Lets a guild's leaders decide on an application. Refusing only removes it; accepting adds the
 * player and answers with the profile data of the new member.
 */
namespace Brimoth.GameServer;

public sealed class AcceptOrRefuseGuildMemberApplicant
    : Rule<AcceptOrRefuseGuildMemberApplicantReq, AcceptOrRefuseGuildMemberApplicantAck>
{
    protected override AcceptOrRefuseGuildMemberApplicantAck Answer(Call call, AcceptOrRefuseGuildMemberApplicantReq request)
    {
        var book = GuildBook.ToChange(call, GuildMemberRole.Deputy);
        var guild = book.Guild;
        // The application may be gone by the time of the answer, for instance after another leader
        // has decided. An applicant without a profile gets the same refusal.
        if (guild.FindApplication(request.ApplicantID) is null || book.Profile(request.ApplicantID) is not { } player)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        }

        // Handled before the test for room, so a full guild can still turn applicants down.
        if (!request.IsAccepted)
        {
            call.Guilds.Put(guild.WithoutApplication(player.Id));
            return new();
        }

        if (guild.IsFull)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        }

        book.Add(guild, player.Id);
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
