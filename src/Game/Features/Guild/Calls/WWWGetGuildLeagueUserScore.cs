namespace Brimoth;

public sealed class WWWGetGuildLeagueUserScore : GuildLeagueCall<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>;

public sealed class GetGuildLeagueUserScoreReq : ReqParam;

public sealed class GetGuildLeagueUserScoreAck : AckParam
{
    public int _guildId;
    public List<GuildLeagueUserScore> _userScores = [];
    public List<GuildLeagueUserInfo> _users = [];
}
