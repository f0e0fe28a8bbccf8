/*
 * Adds a number, a title and a gauge of minutes to the row of a step. Init writes the texts that
 * stay, and ShowState redraws the gauge from the step's flags and remaining seconds at each call.
 */
namespace Brimoth;

/// <summary>A step that asks the player to stay for some minutes. They run only once the step before was claimed.</summary>
public sealed class EventKeepRow : EventAccessRow
{
    private const int StayText = 57524;
    private const int StayLongerText = 825028;
    private const int MinutesLeftText = 55714;
    private const int ArriveText = 825004;

    public override void Init(EventAccess.Data step, int number)
    {
        base.Init(step, number);
        Node.SetText("NumberLabel", $"{number}");
        // Zero minutes is tested first, whatever the number. A third step of 10 minutes gets the
        // longer text with 10 and 2.
        Node.SetText("Title", step._value1 <= 0 ? Texts.Get(ArriveText)
            : number > 1 ? Texts.Format(StayLongerText, step._value1, number - 1)
            : Texts.Format(StayText, step._value1));
    }

    public override void ShowState(EventAccess.Data step, Action<UIButton> claim)
    {
        base.ShowState(step, claim);
        var gauge = Node.Require<UISlider>("Gauge");
        if (step is { _isComplete: false, _isPrevComplete: true })
        {
            var minutesLeft = TimeSpan.FromSeconds(step._remainSeconds).TotalMinutes;
            // With 150 seconds left of 10 minutes, 2.5 minutes remain: the gauge stands at 0.75
            // and the text rounds up to 3. The lower bound of 1 prevents a division by zero.
            gauge.Value = 1 - (float)(minutesLeft / Math.Max(1, step._value1));
            Node.SetText("Gauge", MinutesLeftText, Math.Ceiling(minutesLeft));
        }
        else
        {
            gauge.Value = step._isComplete ? 1 : 0;
            Node.SetText("Gauge", "");
        }
    }
}
