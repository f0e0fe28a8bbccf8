/*
 * Builds the guild hall's answer from the guild, its summary and the player's own attendance. The
 * steps that can change the guild run first, so that the answer shows their outcome.
 */
namespace Brimoth.GameServer;

public sealed class GetMyGuildInfo : Rule<GetMyGuildInfoReq, GetMyGuildInfoAck>
{
    protected override GetMyGuildInfoAck Answer(Call call, GetMyGuildInfoReq request)
    {
        // Taken for change although the request only reads, because the catching up and the
        // applicants can alter the guild.
        var book = GuildBook.ToChange(call);
        if (LeagueRules.IsOpen(call.Now))
        {
            // Otherwise the hall would show an older rank than the ranking.
            LeagueBook.CatchUp(call, book);
        }

        // First of all: a new member may come with them.
        var hasApplicant = book.Applicants().Count > 0;
        // Guild and summary are read together only now; read earlier, they could miss the new
        // member or rank.
        var (guild, summary) = (book.Guild, book.Describe<JoinableGuildInfo>(book.Guild));
        return new()
        {
            Name = summary.Name,
            TotalMemberBattlePoint_DECIMAL = summary.TotalMemberBattlePoint_DECIMAL,
            JoinWay = guild._joinWay,
            Introduction = summary.Introduction,
            Notice = book.Translate(guild._notice),
            MarkSpriteName = guild._mark,
            BossRank = summary.BossRank,
            _guildId = guild._guildId,
            GuildLeagueRanking = summary.GuildLeagueRanking,
            GuildMemberInfos = book.Members,
            MyMemberID = book.MyId,
            AttendedDate = call.Account.Peek<GuildPlayer>()._attended,
            HasApplicant = hasApplicant,
        };
    }
}
