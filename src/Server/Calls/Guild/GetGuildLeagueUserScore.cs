/*
 * Answers with the player's guild id, own league scores and the guild's users, read from one
 * LeagueBook.
 */
namespace Brimoth.GameServer;

public sealed class GetGuildLeagueUserScore : Rule<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>
{
    protected override GetGuildLeagueUserScoreAck Answer(Call call, GetGuildLeagueUserScoreReq request)
    {
        var league = new LeagueBook(call);
        return new() { _guildId = league.GuildId, _userScores = league.Scores, _users = league.Users };
    }
}
