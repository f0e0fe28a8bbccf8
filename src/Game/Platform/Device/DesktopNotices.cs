namespace Brimoth;

/// <summary>
/// Keeps the notices as long as the game runs. The desktop shows what falls due while the window is minimised; a player who
/// is there needs no reminder.
/// </summary>
public sealed class DesktopNotices : INotificationService
{
    private readonly Dictionary<int, (DateTime Time, string Title, string Body)> _notices = [];
    private bool _isWatching;

    public void Schedule(int id, string title, string body, DateTime time)
    {
        _notices[id] = (time, title, body);
        if (!_isWatching)
        {
            _isWatching = true;
            App.Current.Minimized += () => TakeDue(App.Current.Device.Notify);
            App.Current.Kept.AddChild(nameof(DesktopNotices)).Add<PauseListener>().Paused = () => TakeDue(static (_, _) => { });
        }
    }

    public void Cancel(int id) => _notices.Remove(id);

    public void CancelAll() => _notices.Clear();

    /// <summary>Nothing to do: the desktop removes its notifications by itself.</summary>
    public void DismissAll() { }

    private void TakeDue(Action<string, string> show)
    {
        if (_notices.Count == 0)
        {
            return;
        }

        var now = Util.UtcNow().ToLocalTime();
        foreach (var (id, (_, title, body)) in _notices.Where(notice => notice.Value.Time <= now).ToArray())
        {
            _notices.Remove(id);
            show(title, body);
        }
    }

    private sealed class PauseListener : Component
    {
        public Action? Paused { get; set; }

        protected override void OnPause() => Paused?.Invoke();
    }
}
