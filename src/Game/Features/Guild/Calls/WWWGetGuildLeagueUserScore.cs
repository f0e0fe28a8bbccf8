namespace Brimoth;

public sealed class WWWGetGuildLeagueUserScore : GuildLeagueCall<GetGuildLeagueUserScoreReq, GetGuildLeagueUserScoreAck>
{
    protected override void OnEnd() => League._reqGetGuildLeagueUserScore = false;

    protected override void Ack(GetGuildLeagueUserScoreReq req, GetGuildLeagueUserScoreAck ack)
    {
        if (IsMember)
        {
            League.SetData(ack);
            // TODO(PopupGuildBattleField): refresh or open the field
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
