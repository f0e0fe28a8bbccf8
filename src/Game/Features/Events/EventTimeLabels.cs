namespace Brimoth;

/// <summary>Tells on a page's picture how long its event runs.</summary>
public sealed class EventTimeLabels : Component
{
    private const int PeriodText = 57523;

    /// <summary>An end that is further away is of no interest to the player.</summary>
    public static readonly TimeSpan Horizon = TimeSpan.FromDays(90);

    public bool IsShown => Node.Children.Any(static child => child.ActiveSelf);

    public void Hide() => Util.ActiveChild(Node, false);

    public void ShowRemaining(DateTime end)
    {
        if (Show("TimeLabel", end) is { } label)
        {
            UpdateTimeLabel.Add(label, end, UpdateTimeLabel.eType.Remain);
        }
    }

    public void ShowPeriod(DateTime start, DateTime end)
    {
        var period = TableManager.Require<DesignStandardTime>().GetStandardTime(Option.GetLanguage(), start, end, writeUTC: true);
        Show("BannerTimeLabel", end)?.SetText("", $"{Texts.Get(PeriodText)} {period}");
    }

    /// <summary>Null, and nothing shown, for an end beyond the horizon.</summary>
    private Node? Show(string name, DateTime end)
    {
        Hide();
        return end - Util.GetCurrentTime() <= Horizon ? Node.ShowOnly(name).Require("Label") : null;
    }
}
