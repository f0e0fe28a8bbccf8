/*
 * Shows one step of an event that is open between two times. Init writes the fixed texts of the
 * window, ShowState switches between coming, open and past by the clock, and ShowOffer puts a
 * price on a missed step. Only the texts use local time; the comparisons use the step's own times.
 */
namespace Brimoth;

/// <summary>A step that asks the player to be in the game during a window of time ("Events/Window").</summary>
public sealed class EventWindowRow : EventAccessRow
{
    private const int MissedText = 825006;
    private const int InDaysText = 825017;
    private const int InHoursText = 825018;
    private const int InMinutesText = 825019;

    /// <summary>The texts of Monday to Saturday have the numbers after it.</summary>
    private const int SundayText = 825020;

    public override void Init(EventAccess.Data step, int number)
    {
        base.Init(step, number);
        var (start, end) = (ToLocal(step._startTime), ToLocal(step._endTime));
        // The end names its day only if the window runs past local midnight, as from 22:00 on
        // Monday to 01:00 on Tuesday.
        var endDay = end.Date == start.Date ? "" : $"{NameDay(end)} ";
        Node.SetText("Leaf/Weekday", NameDay(start));
        Node.SetText("Leaf/Day", $"{start.Day}");
        Node.SetText("Hours", $"{start:HH:mm} – {endDay}{end:HH:mm}");
    }

    public override void ShowState(EventAccess.Data step, Action<UIButton> claim)
    {
        base.ShowState(step, claim);
        var now = Util.GetCurrentTime();
        // Both ends belong to the window: at exactly _endTime the step still counts as open.
        Node.SetOn("Leaf/Paper", now <= step._endTime);
        if (now < step._startTime)
        {
            Node.ShowOnly("When/Coming").SetText("", DescribeWait(step._startTime - now));
        }
        else
        {
            Node.ShowOnly(now <= step._endTime ? "When/Now" : "When/Past");
        }

        if (step.IsMissed)
        {
            // Set after the base call, so that this caption is the one that stays.
            Goal.Button.Caption = Texts.Get(MissedText);
        }
    }

    /// <summary>A missed step that has a price shows it in place of its button.</summary>
    public void ShowOffer(EventAccess.Data step, Action<UIButton> buy)
    {
        // Without an offer GetBtn is left as it was.
        if (Node.SetActive("DiaGetBtn", step is { IsMissed: true, _buyPrice: > 0 }))
        {
            Node.SetActive("GetBtn", false);
            Node.Require<PriceButton>("DiaGetBtn").Show(ItemIds.PaidGems, step._buyPrice);
            Node.OnClick("DiaGetBtn", buy);
        }
    }

    private static DateTime ToLocal(DateTime time) => TableManager.Require<DesignStandardTime>().ToLocal(Option.GetLanguage(), time);

    /// <summary>
    /// DayOfWeek starts with Sunday as 0, so Wednesday is 3 and gives text 825023.
    /// </summary>
    private static string NameDay(DateTime time) => Texts.Get(SundayText + (int)time.DayOfWeek);

    /// <summary>
    /// Only the largest unit is named, rounded down: 1 day and 23 hours read as 1 day. Minutes get
    /// one more, so the last 30 seconds read as 1 and not 0.
    /// </summary>
    private static string DescribeWait(TimeSpan wait) => wait switch
    {
        { Days: > 0 } => Texts.Format(InDaysText, wait.Days),
        { Hours: > 0 } => Texts.Format(InHoursText, wait.Hours),
        _ => Texts.Format(InMinutesText, wait.Minutes + 1),
    };
}
