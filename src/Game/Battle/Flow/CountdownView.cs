namespace Brimoth;

/// <summary>A ring that empties, and a label with the time left. The text is formatted only when it changes.</summary>
/// <param name="stepsPerSecond">How finely the text counts.</param>
public sealed class CountdownView(Node root, int stepsPerSecond, Func<float, string> format)
{
    private readonly UILabel _label = root.Require<UILabel>("RemainTimeLabel");
    private readonly UISprite _ring = root.Require<UISprite>("TimerIcon/CountIcon");
    private int _shownSteps = -1;

    public bool IsShown
    {
        get => root.ActiveSelf;
        set => root.SetActive(value);
    }

    public void Show(float secondsLeft, float secondsInAll)
    {
        if (!IsShown)
        {
            return;
        }

        _ring.Fill = secondsLeft > 0 ? secondsLeft / secondsInAll : 0;
        var steps = Num.ToInt(secondsLeft * stepsPerSecond);
        if (steps != _shownSteps)
        {
            _shownSteps = steps;
            _label.Text = format((float)steps / stepsPerSecond);
        }
    }
}
