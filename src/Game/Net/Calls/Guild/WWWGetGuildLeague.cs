/*
 * Fetches the guild league's state and hands it to League. Before sending, OpensField is copied
 * into the request; on the answer it is passed on to ShowField. A waiting group ranking reward can
 * come first, in which case WWWRecvGuildLeagueGroupRankingReward is sent and the field is not
 * shown from here.
 */
namespace Brimoth;

public sealed class WWWGetGuildLeague : GuildLeagueCall<GetGuildLeagueReq, GetGuildLeagueAck>, ILeagueFetch
{
    public bool OpensField { get; set; }

    public override bool Req()
    {
        GetReq()._enterGuildBattle = OpensField;
        return base.Req();
    }

    /// <summary>
    /// Cleared here and not in Ack, which returns early for a non-member.
    /// </summary>
    protected override void OnEnd() => League._reqGetGuildLeague = false;

    protected override void Ack(GetGuildLeagueReq req, GetGuildLeagueAck ack)
    {
        if (!IsMember)
        {
            return;
        }

        League.SetData(ack);
        LeagueScreens.UpdateMarks();
        // All three conditions must hold for the reward request; otherwise ShowField is called,
        // even when OpensField is false.
        if (OpensField && ack._IsRewardGroupRanking && PopupManager.IsOpen<PopupGuild>())
        {
            WebConnector.Add<WWWRecvGuildLeagueGroupRankingReward>().Req();
        }
        else
        {
            LeagueScreens.ShowField(OpensField);
        }
    }
}

public sealed class GetGuildLeagueReq : ReqParam
{
    /// <summary>The player is entering the league screen.</summary>
    public bool _enterGuildBattle;
}

public sealed class GetGuildLeagueAck : AckParam
{
    public int _guildId;
    public GuildLeague? _leagueInfo;
    public GuildPreLeague? _preLeagueInfo;
    public GuildRegularLeague? _regularLeagueInfo;
    public bool _IsRewardBattleReward;
    public bool _IsRewardAreaWinlose;
    public List<GuildLeagueAreaWinlose> _areaWinloses = [];
    public bool _IsRewardGroupRanking;
    public bool _IsRewardRanking;
    public List<GuildLeagueMyAreaScore> _myAreaScore = [];
    public GuildLeagueRatingScore? _ratingScore;
}
