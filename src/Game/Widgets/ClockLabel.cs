using System.Globalization;

namespace Brimoth;

/// <summary>Shows hours and minutes of the player's own clock.</summary>
public sealed class ClockLabel : Component
{
    private long _shownMinute = -1;

    protected override void OnUpdate()
    {
        var now = Util.UtcNow();
        var minute = now.Ticks / TimeSpan.TicksPerMinute;
        if (minute != _shownMinute)
        {
            _shownMinute = minute;

            // Without this, the time zone stays that of the program's start, from where the player may have travelled.
            TimeZoneInfo.ClearCachedData();
            Node.Get<UILabel>()?.Text = now.ToLocalTime().ToString("H:mm", CultureInfo.InvariantCulture);
        }
    }
}
