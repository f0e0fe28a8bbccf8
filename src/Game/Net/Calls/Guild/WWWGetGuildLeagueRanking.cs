/*
 * Fetches the guild league ranking, stores it in League and then opens the ranking screen, in that
 * order; an answer for a player who is not a member is dropped.
 */
namespace Brimoth;

public sealed class WWWGetGuildLeagueRanking : GuildLeagueCall<GetGuildLeagueRankingReq, GetGuildLeagueRankingAck>
{
    protected override void Ack(GetGuildLeagueRankingReq req, GetGuildLeagueRankingAck ack)
    {
        if (IsMember)
        {
            League.SetData(ack);
            LeagueScreens.OpenRanking();
        }
    }
}

public sealed class GetGuildLeagueRankingReq : ReqParam;

public sealed class GetGuildLeagueRankingAck : AckParam
{
    public int _guildId;
    public List<GuildLeagueRanking> _rankings = [];
    public List<Guild> _guilds = [];
}
