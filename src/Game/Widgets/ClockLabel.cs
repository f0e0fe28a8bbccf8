namespace Brimoth;

/// <summary>Shows hours and minutes of the player's own clock.</summary>
public sealed class ClockLabel : Component
{
    private (int Hour, int Minute) _shown = (-1, -1);

    protected override void OnUpdate()
    {
        var now = Util.UtcNow().ToLocalTime();
        if (_shown != (now.Hour, now.Minute))
        {
            _shown = (now.Hour, now.Minute);
            Node.Get<UILabel>()?.Text = $"{now.Hour}:{now.Minute:00}";
        }
    }
}
