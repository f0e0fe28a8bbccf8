/*
 * Shows the waiting applicants to a player who passes the book's Deputy check.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildMemberApplicants : Rule<GetMyGuildMemberApplicantsReq, GetMyGuildMemberApplicantsAck>
{
    /// <summary>
    /// Applicants gives player profiles, and each is copied field by field into the answer's own
    /// type; no applicants gives an empty list.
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
