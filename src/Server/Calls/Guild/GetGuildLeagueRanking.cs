/*
 * Answers with the guild league's ranking, which LeagueBook puts together for this call.
 */
namespace Brimoth.GameServer;

public sealed class GetGuildLeagueRanking : Rule<GetGuildLeagueRankingReq, GetGuildLeagueRankingAck>
{
    protected override GetGuildLeagueRankingAck Answer(Call call, GetGuildLeagueRankingReq request) =>
        new LeagueBook(call).Ranking();
}
