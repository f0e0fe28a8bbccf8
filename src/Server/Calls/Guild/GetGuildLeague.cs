/*
 * Answers with the state of the guild league, as LeagueBook describes it.
 */
namespace Brimoth.GameServer;

public sealed class GetGuildLeague : Rule<GetGuildLeagueReq, GetGuildLeagueAck>
{
    protected override GetGuildLeagueAck Answer(Call call, GetGuildLeagueReq request) => new LeagueBook(call).Describe();
}
