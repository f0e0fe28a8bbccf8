/*
 * Fetches the league's rankings and guilds; GuildLeagueCall answers lost membership and the
 * league's calculation time with toasts.
 */
namespace Brimoth;

public sealed class WWWGetGuildLeagueRanking : GuildLeagueCall<GetGuildLeagueRankingReq, GetGuildLeagueRankingAck>;

public sealed class GetGuildLeagueRankingReq : ReqParam;

public sealed class GetGuildLeagueRankingAck : AckParam
{
    public int _guildId;
    public List<GuildLeagueRanking> _rankings = [];
    public List<Guild> _guilds = [];
}
