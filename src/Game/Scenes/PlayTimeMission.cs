/*
 * Sends the periodic requests of the main scene, each at its own interval. UpdateMission is called
 * every frame but lets work through only once a tick; from there each check compares its own time
 * stamp and returns if it is not yet due. Init runs the same checks with isForce, which skips the
 * intervals. Lengths are measured either with Clock or with the current date and time, so a stamp
 * must be compared with the source it was set from.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>The heartbeat of the main scene: played time, combat power, the change of day, the guild and the ranking reward.</summary>
public sealed class PlayTimeMission : KeptService<PlayTimeMission>
{
    /// <summary>
    /// Longer intervals are tested only on a tick, so they end a little late, by up to about this
    /// much.
    /// </summary>
    private const float TickSeconds = 2;
    private const float PlayTimeSeconds = 30;
    private const float CheckSeconds = 60;
    private const int BattleStatMinutes = 10;
    private const int UPDATE_SCHEDULE3_MINUTE = 30;

    /// <summary>Null until the server has answered.</summary>
    public CanReceivePrevBossRankingRewardAck? canReceivePrevBossRankingReward;

    private readonly DailyReset _dailyReset = new();
    private double _lastUpdateTime;
    private double _playStartTime;
    private double _updateRankingRewardTime;
    private double _updateBossRankingRewardTime;
    private DateTime _lastUpdateBattleStatTime;
    private DateTime _updateConnectTime;
    /// <summary>
    /// Set together with the Clock stamp above, because the change of day can't be seen from
    /// seconds alone.
    /// </summary>
    private DateTime _lastUpdateBossRankingRewardTime;
    private int _updateSchedule3Counter;

    private double Clock => Time.Now;

    public static void Stop() => DestroyInstance();

    /// <summary>The checks of each entry into the main scene.</summary>
    public void Init(bool isFirstScene)
    {
        var now = Util.GetCurrentTime();
        // Later entries leave the combat power to its ten minutes; the other checks are forced on
        // every entry.
        if (isFirstScene)
        {
            UpdateBattleStat(now, isForce: true);
        }

        UpdateChecks(now, isForce: true);
    }

    /// <summary>Once a frame.</summary>
    public void UpdateMission()
    {
        // A retry holds back the tick but not the other stamps: what falls due meanwhile goes out
        // on the first tick, two seconds after the retry ends.
        if (WebConnector._isRetry > 0)
        {
            _lastUpdateTime = Clock;
        }
        else if (Clock - _lastUpdateTime >= TickSeconds)
        {
            _lastUpdateTime = Clock;
            var now = Util.GetCurrentTime();
            UpdatePlayTime();
            UpdateBattleStat(now, isForce: false);
            UpdateChecks(now, isForce: false);
        }
    }

    /// <summary>Reports the combat power when forced or due; between those reports only that the player is there.</summary>
    public void UpdateBattleStat(DateTime now, bool isForce)
    {
        if (isForce || (now - _lastUpdateBattleStatTime).TotalMinutes >= BattleStatMinutes)
        {
            SendUserData(static req => req.BattlePoint_DECIMAL = PartyManager.Instance.GetCurrentPartyBattleStat());
            // A full report also restarts the minute of the smaller one, so the two never go out
            // on the same tick.
            _lastUpdateBattleStatTime = _updateConnectTime = now;
        }
        else if ((now - _updateConnectTime).TotalSeconds >= CheckSeconds)
        {
            // Counts only the smaller reports, and the flag is set on the 30th, not the first.
            // About nine fit between two full reports, so 27 are reached after 30 minutes and the
            // 30th comes after about 33.
            _updateSchedule3Counter = (_updateSchedule3Counter + 1) % UPDATE_SCHEDULE3_MINUTE;
            UpdateConnectTime(isUpdateSchedule3: _updateSchedule3Counter == 0);
            _updateConnectTime = now;
        }
    }

    protected override void OnCreate()
    {
        // Starting from now makes the first intervals run in full. The boss ranking stamps keep
        // their defaults, so its first check counts as a new day.
        _playStartTime = _lastUpdateTime = _updateRankingRewardTime = Clock;
        _lastUpdateBattleStatTime = _updateConnectTime = Util.GetCurrentTime();
    }

    private static void UpdateConnectTime(bool isUpdateSchedule3)
    {
        SendUserData(req => (req.IsUpdateBattlePoint, req.IsUpdateSchedule3) = (false, isUpdateSchedule3));
        if (isUpdateSchedule3)
        {
            AnalyticsIntegration.Instance.Schedule3();
        }
    }

    private static void SendUserData(Action<UpdateUserDataReq> fill)
    {
        var www = WebConnector.Add<WWWUpdateUserData>();
        www.GetReq()._adsBuffUseTimeSeconds = Global.Instance._adsBuffManager.TakeUsedSeconds();
        www.Send(fill);
    }

    private void UpdateChecks(DateTime now, bool isForce)
    {
        _dailyReset.Update(now, isForce);
        UpdateGuildRankingReward(isForce);
        UpdateBossRankingReward(now, isForce);
    }

    /// <summary>The server measures the time; the request only names what counts it.</summary>
    private void UpdatePlayTime()
    {
        var store = MissionListManager.Instance;
        // Without steps the stamp stays, so the request goes out on the first tick that finds
        // some.
        if (Clock - _playStartTime < PlayTimeSeconds || store.GetAchievementFromCriteria(TYPE.PlayTime) is not { Count: > 0 } steps)
        {
            return;
        }

        _playStartTime = Clock;
        WebConnector.Add<WWWUpdatePlayTimeAchievement>().Send(req =>
        {
            // A group with no stored achievement counts as open and is sent too.
            req._groupList = [.. steps.Select(static row => row._stepGroup).Where(group => store.GetAchievement(group)?.IsComplete() != true)];
            req._missionListIdList = [.. store.GetMissionListFromCriteria(TYPE.PlayTime)
                .Where(row => store.GetState(row) == RewardState.Waiting).Select(static row => row._id)];
        });
    }

    /// <summary>The answer tells when the player has been expelled.</summary>
    private void UpdateGuildRankingReward(bool isForce)
    {
        if (isForce || Clock - _updateRankingRewardTime >= CheckSeconds)
        {
            _updateRankingRewardTime = Clock;
            WebConnector.Add<WWWGetMyGuildName>().Req();
        }
    }

    private void UpdateBossRankingReward(DateTime now, bool isForce)
    {
        if (!isForce && Clock - _updateBossRankingRewardTime < CheckSeconds)
        {
            return;
        }

        // A known answer is kept for the day: checks at 23:59:30 and 00:00:30 make the second ask
        // again.
        if (isForce || canReceivePrevBossRankingReward is null || now.Date != _lastUpdateBossRankingRewardTime.Date)
        {
            var www = WebConnector.Add<WWWCanReceivePrevBossRankingReward>();
            www._callBack = _ => CallbackCanReceivePrevBossRankingReward(www);
            www.Req();
        }

        (_updateBossRankingRewardTime, _lastUpdateBossRankingRewardTime) = (Clock, now);
    }

    private void CallbackCanReceivePrevBossRankingReward(WWWCanReceivePrevBossRankingReward www)
    {
        // A failed request clears the old answer, and null makes the next check, a minute later,
        // ask again.
        canReceivePrevBossRankingReward = www.IsApplied ? www.GetAck() : null;
        MainScene.InvokeUpdateNew();
    }
}
