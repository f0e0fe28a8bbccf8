namespace Brimoth;

/// <summary>Base of the screens that hold the game after a fight. Whatever closes one, the game goes on exactly once.</summary>
public abstract class PopupResultBase : PopupBase
{
    private const int AUTO_TIME = 10;
    private const float AdPollSeconds = 0.2f;

    private UILabel _timeLabel = null!;
    private int _timeTextId;
    private int _time;

    protected BattleData _battleData { get; set; } = null!;

    protected DesignStage.Data _designStage => _battleData._designStage;

    /// <summary>
    /// The player watches one. It would end with the scene, and pay nothing. A fight that only stands still goes on behind it, and whoever
    /// has gone away from it earns more where he came from.
    /// </summary>
    private bool WaitsForAd => AdsIntegration.Instance._isAds && _battleData._battlePlay == BattleData.BattlePlay.End
        && !AutoStageMove.Instance.IsPlayerAway;

    public sealed override void PopupCloseCall()
    {
        // A change of scene that has begun meanwhile decides where the player goes.
        if (!SceneDirector.Instance.IsChangeScene())
        {
            Next();
        }
    }

    /// <summary>Time stands still while it waits for an ad, which hides it.</summary>
    private void NextTime()
    {
        if (!WaitsForAd && --_time < 1)
        {
            Close();
        }
        else
        {
            UpdateTime();
        }
    }

    /// <summary>The final action: resumes the fight, or leaves it.</summary>
    protected abstract void Next();

    /// <summary>Counts the seconds down in that label, and then closes.</summary>
    protected void StartCountdown(string labelPath, int textId)
    {
        (_timeLabel, _timeTextId, _time) = (Node.Require<UILabel>(labelPath), textId, AUTO_TIME);
        UpdateTime();
    }

    /// <summary>Plays the default clip, and then closes.</summary>
    protected void PlayAndClose() => AnimationSequence.AddAuto(Node, _ => AfterAd(Close));

    /// <summary>Acts at once, or as soon as the ad that plays is over.</summary>
    protected void AfterAd(Action act)
    {
        if (WaitsForAd)
        {
            Invoke(() => AfterAd(act), AdPollSeconds);
        }
        else
        {
            act();
        }
    }

    private void UpdateTime()
    {
        _timeLabel.Text = Texts.Format(_timeTextId, _time);
        Invoke(NextTime, 1);
    }
}
