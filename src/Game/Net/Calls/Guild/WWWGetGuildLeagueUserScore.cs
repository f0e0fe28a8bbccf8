/*
 * Fetches the league scores of the guild's users, stores them in League and then calls ShowField,
 * passing on OpensField as the caller set it.
 */
namespace Brimoth;

public sealed class WWWGetGuildLeagueUserScore : GuildLeagueCall<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>, ILeagueFetch
{
    public bool OpensField { get; set; }

    /// <summary>
    /// Lowers the request mark outside Ack, so that it does not depend on IsMember.
    /// </summary>
    protected override void OnEnd() => League._reqGetGuildLeagueUserScore = false;

    protected override void Ack(GetGuildLeagueUserScoreReq req, GetGuildLeagueUserScoreAck ack)
    {
        if (IsMember)
        {
            League.SetData(ack);
            LeagueScreens.ShowField(OpensField);
        }
    }
}

public sealed class GetGuildLeagueUserScoreReq : ReqParam;

public sealed class GetGuildLeagueUserScoreAck : AckParam
{
    public int _guildId;
    public List<GuildLeagueUserScore> _userScores = [];
    public List<GuildLeagueUserInfo> _users = [];
}
