namespace Brimoth;

/// <summary>Notices that the device shows at their time.</summary>
public interface INotificationService
{
    /// <summary>Another notice of the same id goes.</summary>
    /// <param name="time">By the clock of the device.</param>
    void Schedule(int id, string title, string body, DateTime time);

    void Cancel(int id);

    void CancelAll();

    /// <summary>Takes away those already shown.</summary>
    void DismissAll();
}

/// <summary>
/// Keeps the notices as long as the game runs. The desktop shows what falls due while the window is minimised; a player who
/// is there needs no reminder.
/// </summary>
public sealed class DesktopNotices : INotificationService
{
    private readonly Dictionary<int, (DateTime Time, string Title, string Body)> _notices = [];
    private Watcher? _watcher;

    public void Schedule(int id, string title, string body, DateTime time)
    {
        _notices[id] = (time, title, body);
        if (!_watcher.Alive())
        {
            _watcher = App.Current.Kept.AddChild(nameof(DesktopNotices)).Add<Watcher>();
            _watcher.Due = ShowDue;
        }

        _watcher.Wake = Math.Min(_watcher.Wake, App.Current.Time.RealNow + Math.Max(0, (time - Now).TotalSeconds));
    }

    public void Cancel(int id) => _notices.Remove(id);

    public void CancelAll() => _notices.Clear();

    /// <summary>The desktop clears its own.</summary>
    public void DismissAll() { }

    private static DateTime Now => Util.UtcNow().ToLocalTime();

    /// <summary>Returns the seconds until the next one.</summary>
    private double ShowDue(bool isAway)
    {
        var now = Now;
        foreach (var (id, (time, title, body)) in _notices.ToArray())
        {
            if (time <= now)
            {
                _notices.Remove(id);
                if (isAway)
                {
                    App.Current.Device.Notify(title, body);
                }
            }
        }

        // The clock of the machine may be set, so it is looked at from time to time.
        return _notices.Count == 0 ? double.PositiveInfinity : Math.Clamp((_notices.Values.Min(n => n.Time) - now).TotalSeconds, 0, 60);
    }

    private sealed class Watcher : Component
    {
        private bool _isAway;

        public Func<bool, double> Due { get; set; } = static _ => double.PositiveInfinity;

        /// <summary>In real seconds of the game.</summary>
        public double Wake { get; set; } = double.PositiveInfinity;

        protected override void OnPause() => _isAway = true;

        protected override void OnResume() => _isAway = false;

        protected override void OnUpdate()
        {
            if (App.Time.RealNow >= Wake)
            {
                Wake = App.Time.RealNow + Due(_isAway);
            }
        }
    }
}
