namespace Brimoth;

/// <summary>The change of day while the game runs: what begins anew is asked for, and shown on the open screens.</summary>
public sealed class DailyReset
{
    private const float RetrySeconds = 60;

    /// <summary>The server's day may begin a little later than ours, so a change of day is checked that often.</summary>
    private const int MaxTries = 10;

    private DateTime _lastDay = Util.GetCurrentDay();
    private double _lastTry = Time.Now;
    private int _tries = MaxTries;

    /// <param name="isForce">On each entry into the main scene, whatever the day.</param>
    public void Update(DateTime now, bool isForce)
    {
        var isNewDay = now.Date != _lastDay;
        if (isNewDay && !isForce)
        {
            _tries = 0;
            ShowNewDay();
        }
        else if (!isForce && (_tries >= MaxTries || Time.Now - _lastTry < RetrySeconds))
        {
            return;
        }

        // The packages themselves may be of a time when the machine had lost its date.
        if ((isNewDay && WWWGetShopMonthly.IsReq()) || WWWGetShopMonthly.IsReqAutoRefresh())
        {
            WebConnector.Add<WWWGetShopMonthly>().Req();
        }

        // A new week begins with new ranks.
        MyWorldBossRank.Instance.ReqUpdateRank(isForce: false);
        MissionProgressManager.Instance.ReqResetDailyMission(isNewDay);
        _tries++;
        (_lastTry, _lastDay) = (Time.Now, now.Date);
    }

    /// <summary>What is open shows yesterday's limits and opening times.</summary>
    private static void ShowNewDay()
    {
        ShopScreens.UpdateUI(Init: true);
        WorldBossManager.Instance.Init();
        PopupManager.Find<PopupWorld>()?.UpdateStageClear();
        PopupManager.Find<PopupWorld>()?.UpdateView();
        PopupManager.Find<PopupWorldEvent>()?.RefreshWorldList();
        SceneDirector.GetCurScene()?.InvokeUpdateInventory();
    }
}
