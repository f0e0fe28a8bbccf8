namespace Brimoth;

/// <summary>When the league may be asked for: outside its nightly pause, once a day, and one call of a kind at a time.</summary>
public sealed partial class GuildBattleManager
{
    private const int ClosedText = 51583;
    private const int DefaultScoreSeconds = 60;

    /// <summary>The call is on its way.</summary>
    public bool _reqGetGuildLeague;

    /// <inheritdoc cref="_reqGetGuildLeague"/>
    public bool _reqGetGuildLeagueUserScore;

    private DateTime _lastUpdateGuildleagueInfo;
    private DateTime _lastUpdateGuildleagueRanking;

    /// <summary>Before this moment the scores count as fresh.</summary>
    private DateTime _lastUpdateGuildLeagueUserScoreInfoTime;

    private bool HasTodaysLeague => _leagueInfo is not null && IsToday(_lastUpdateGuildleagueInfo);

    public static bool CheckRequestGuildLeague() => LeagueRules.IsOpen(Util.GetCurrentTime());

    /// <summary>The end of the running or the next pause.</summary>
    public static DateTime GetEndGuildLeagueCalcTime()
    {
        var today = Util.GetCurrentDay() + LeagueRules.Hold;
        return Util.GetCurrentTime() < today ? today : today.AddDays(1);
    }

    /// <summary>When today's match ends.</summary>
    public static DateTime GetGuildLeagueLeftTime() => Util.GetNextDay(1) - LeagueRules.Hold;

    /// <summary>True during the pause; the player is then told, and the league's screens close.</summary>
    public static bool LockGuildLeague()
    {
        var isClosed = !CheckRequestGuildLeague();
        if (isClosed)
        {
            CloseForPause();
        }

        return isClosed;
    }

    /// <summary>What was fetched is in the old language: the next visit asks again.</summary>
    public void ForgetTexts() => _lastUpdateGuildleagueInfo = _lastUpdateGuildleagueRanking = DateTime.MinValue;

    /// <summary>False for a code that ends the visit to the league, which is dealt with here.</summary>
    public static bool ProcessAckState(WWWData.STATE state)
    {
        switch (state)
        {
            case WWWData.STATE.STATE_GUILD_NOT_MEMBER:
                GuildMembership.End();
                return false;
            case WWWData.STATE.STATE_GUILD_LEAGUE_CALC:
                CloseForPause();
                return false;
            default:
                return true;
        }
    }

    /// <summary>After a fight that has ended in the pause, the next day's league tells of its reward.</summary>
    public static void RequestBattleRewardInfo()
    {
        if (CheckRequestGuildLeague())
        {
            WebConnector.Add<WWWIsRewardGuildLeagueBattleReward>().Req();
        }
    }

    /// <param name="enterGuildBattle">The answer opens the field. A waiting reward of the group comes first, in its place.</param>
    public void RequestGuildLeague(bool enterGuildBattle)
    {
        if (enterGuildBattle && _IsRewardGroupRanking)
        {
            WebConnector.Add<WWWRecvGuildLeagueGroupRankingReward>().Req();
        }
        else if (!HasTodaysLeague)
        {
            Fetch<WWWGetGuildLeague>(ref _reqGetGuildLeague, enterGuildBattle);
        }
        else if (enterGuildBattle)
        {
            Fetch<WWWGetGuildLeagueUserScore>(ref _reqGetGuildLeagueUserScore, opensField: true);
        }
    }

    /// <param name="timeCheck">Not while the scores are fresh.</param>
    public void RequestGuildLeagueUserScore(bool timeCheck)
    {
        if (!HasTodaysLeague)
        {
            // The field has stayed open overnight: today's scores belong to another match.
            RequestGuildLeague(enterGuildBattle: false);
        }
        else if (!timeCheck || Util.GetCurrentTime() >= _lastUpdateGuildLeagueUserScoreInfoTime)
        {
            Fetch<WWWGetGuildLeagueUserScore>(ref _reqGetGuildLeagueUserScore, opensField: false);
        }
    }

    /// <summary>Opens the ranking, which is fetched once a day.</summary>
    public void RequestGuildLeagueRanking()
    {
        if (_leagueRankingData._guildId > 0 && IsToday(_lastUpdateGuildleagueRanking))
        {
            LeagueScreens.OpenRanking();
        }
        else
        {
            WebConnector.Add<WWWGetGuildLeagueRanking>().Req();
        }
    }

    private static bool IsToday(DateTime time) => time.Date == Util.GetCurrentDay();

    private static void CloseForPause()
    {
        InstanceMsg.AddMsg(ClosedText);
        LeagueScreens.CloseAll();
    }

    /// <summary>While such a call is pending no second one is sent: its answer opens the field instead, so the press is not lost.</summary>
    private static void Fetch<TCall>(ref bool isPending, bool opensField) where TCall : WWWData, ILeagueFetch, new()
    {
        if (isPending)
        {
            WebConnector.Get<TCall>()?.OpensField |= opensField;
            return;
        }

        isPending = true;
        var call = WebConnector.Add<TCall>();
        call.OpensField = opensField;
        call.Req();
    }

    private void PostponeScoreRefresh() => _lastUpdateGuildLeagueUserScoreInfoTime =
        Util.GetCurrentTime().AddSeconds(TableManager.GameConfig("GuildLeagueUserScoreIntervalTime", DefaultScoreSeconds));
}
