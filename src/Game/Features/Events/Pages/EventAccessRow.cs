namespace Brimoth;

/// <summary>One step of an access event: a window of time, or some minutes to stay.</summary>
public sealed class EventAccessRow : Component
{
    private const int StayText = 57524;
    private const int MinutesLeftText = 55714;
    private const int ArriveText = 825004;
    private const int NotYetText = 825005;
    private const int MissedText = 825006;
    private const int UntilText = 825015;

    private GoalRow Goal => Node.Require<GoalRow>();

    /// <param name="number">Its place among the steps, from 1.</param>
    public void Init(EventAccess.Data step, int number, bool isKeep)
    {
        Node.Name = $"Step{step._idx}";
        Goal.Rewards.Show(step.GetRewards());
        if (isKeep)
        {
            Node.SetText("NumberLabel", $"{number}");
            Node.SetText("Title", step._value1 > 0 ? Texts.Format(StayText, step._value1) : Texts.Get(ArriveText));
            return;
        }

        var zones = TableManager.Require<DesignStandardTime>();
        Node.SetText("Group_TimeLabel/Start_Time", zones.GetStandardTime(Option.GetLanguage(), step._startTime, writeUTC: false));
        Node.SetText("Group_TimeLabel/End_Time", UntilText, zones.GetStandardTime(Option.GetLanguage(), step._endTime, writeUTC: true));
    }

    public void ShowState(EventAccess.Data step, Action<UIButton> claim)
    {
        Goal.SetState(step.GetState(), claim);
        if (!step._isComplete)
        {
            Goal.Button.Caption = Texts.Get(NotYetText);
        }
    }

    /// <summary>The minutes run only once the step before was claimed.</summary>
    public void ShowWait(EventAccess.Data step)
    {
        var isRunning = step is { _isComplete: false, _isPrevComplete: true };
        var left = TimeSpan.FromSeconds(isRunning ? step._remainSeconds : 0);
        Node.Require<UISlider>("Gauge").Value = isRunning
            ? 1 - (float)(left.TotalMinutes / Math.Max(1, step._value1))
            : step._isComplete ? 1 : 0;
        Node.SetText("Gauge", isRunning ? Texts.Format(MinutesLeftText, Math.Ceiling(left.TotalMinutes)) : "");
    }

    public void ShowMissed(EventAccess.Data step, bool isForSale, Action<UIButton> buy)
    {
        var isMissed = step._remainSeconds < 0;
        if (Node.SetActive("DiaGetBtn", isMissed && isForSale && step._buyPrice > 0))
        {
            Node.SetActive("GetBtn", false);
            Node.Require<PriceButton>("DiaGetBtn").Show(DesignItem._cashId, step._buyPrice);
            Node.OnClick("DiaGetBtn", buy);
        }
        else if (isMissed)
        {
            Goal.Button.Caption = Texts.Get(MissedText);
        }
    }
}
