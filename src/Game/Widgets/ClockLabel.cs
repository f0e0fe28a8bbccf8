namespace Brimoth;

/// <summary>Shows hours and minutes of the player's own clock.</summary>
public sealed class ClockLabel : Component
{
    /// <summary>Since the clock's beginning.</summary>
    private long _shownMinute = -1;

    protected override void OnUpdate()
    {
        var now = Util.UtcNow();
        if (_shownMinute != now.Ticks / TimeSpan.TicksPerMinute)
        {
            _shownMinute = now.Ticks / TimeSpan.TicksPerMinute;

            // The player may have travelled since the game has begun.
            TimeZoneInfo.ClearCachedData();
            now = now.ToLocalTime();
            Node.Get<UILabel>()?.Text = $"{now.Hour}:{now.Minute:00}";
        }
    }
}
