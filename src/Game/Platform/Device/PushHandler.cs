namespace Brimoth;

/// <summary>Notices of the game that the device shows later, such as the one that calls a player back.</summary>
public sealed class PushHandler : KeptService<PushHandler>
{
    private bool _initialize;

    private static INotificationService Notifications => DeviceServices.Current.Notifications;

    public void Initialize()
    {
        _initialize = true;
        DismissAllNotifications();
    }

    /// <param name="alarmTime">Date and time of day by the clock of the device, whatever clock it was reckoned with.</param>
    public void AddLocalPush(int id, string title, string msg, DateTime alarmTime)
    {
        if (!_initialize || !Option.GetOption(Option.OptionType.EnablePush, true))
        {
            return;
        }

        Notifications.Schedule(id, title, msg, new DateTime(alarmTime.Ticks - (alarmTime.Ticks % TimeSpan.TicksPerSecond)));
        Log.NormalFormat("AddLocalPush id:{0} time:{1}", id, alarmTime);
    }

    public void AddLocalPush(int id, string title, string msg, long second) =>
        AddLocalPush(id, title, msg, Util.UtcNow().ToLocalTime().AddSeconds(second));

    /// <summary>There is no remote push service to wait for.</summary>
    public void RegisterPush(Action registered) => registered();

    public string GetDeviceToken() => "Unknown";

    public void CancelLocalPush(int id)
    {
        if (_initialize)
        {
            Notifications.Cancel(id);
            Log.NormalFormat("CancelLocalPush notificationId: {0}", id);
        }
    }

    public void CancelAllLocalPush()
    {
        if (_initialize)
        {
            Notifications.CancelAll();
        }
    }

    /// <summary>Those that are on the player's screen already.</summary>
    public void DismissAllNotifications()
    {
        if (_initialize)
        {
            Notifications.DismissAll();
        }
    }

    /// <summary>Sets the notices that call this player back, each instead of its former one.</summary>
    public void RegisterRetentionPush()
    {
        var user = Global.Instance._User;
        var plan = TableManager.Get<DesignRetentionPush>()?.Plan(
            (int)Option.GetLanguage(), Util.GetCurrentTime(), user._createTime,
            Global.Instance._gameData.GetClientSave(ClientSave.eType.RetentionPushID, 0)) ?? [];
        foreach (var (row, alarm) in plan)
        {
            var id = DesignRetentionPush.NotificationIdBase + row._id;
            CancelLocalPush(id);
            if (alarm is { } time)
            {
                AddLocalPush(id, Texts.Get(row._messageTitleId), Texts.Get(row._messageId), time);
            }
        }
    }

    protected override void OnResume() => DismissAllNotifications();
}
