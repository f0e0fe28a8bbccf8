namespace Brimoth;

public sealed class WWWGetGuildLeagueUserScore : GuildLeagueCall<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>
{
    /// <summary>The player is entering the league. A mere refresh must not open a field that he has closed meanwhile.</summary>
    public bool _opensField;

    protected override void OnEnd() => League._reqGetGuildLeagueUserScore = false;

    protected override void Ack(GetGuildLeagueUserScoreReq req, GetGuildLeagueUserScoreAck ack)
    {
        if (IsMember)
        {
            League.SetData(ack);
            LeagueScreens.ShowField(_opensField);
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
