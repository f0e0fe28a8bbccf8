namespace Brimoth;

/// <summary>Enters the stage anew after a long fight that nobody attends.</summary>
public sealed class BattleStageMove : Component
{
    /// <summary>Seconds without a touch after which nobody attends.</summary>
    private const float _inputMax = 300;

    /// <summary>Seconds between the hero's word and the move.</summary>
    private const float WarningSeconds = 5;

    private BattleData _battleData = null!;

    // Doubles: after an hour a float no longer grows evenly by a frame's time.
    private double _stageMoveTime;
    private double _stageMoveTimeMax;
    private double _inputTime;

    public void Init(BattleData battleData)
    {
        _battleData = battleData;
        _stageMoveTimeMax = TableManager.GameConfig("stagemovetime", 1f) * TimeSpan.SecondsPerMinute;
    }

    /// <summary>Leaving the scene sends the kills not yet sent, and waits for their answer.</summary>
    public void MoveStage()
    {
        _battleData.Play(BattleData.BattlePlay.Pause);
        PopupLock.Show(0);
        SceneDirector.ChangeScene("Main", SceneDirector.LoadingType.Fade);
    }

    protected override void OnUpdate()
    {
        if (!_battleData.IsPlaying)
        {
            return;
        }

        _inputTime = App.Input.AnyActivity ? 0 : _inputTime + App.Time.Delta;
        _stageMoveTime += App.Time.Delta;
        if (_stageMoveTime >= _stageMoveTimeMax && _inputTime >= _inputMax && _battleData.User is { } hero)
        {
            hero.ShowMoveSay();
            Invoke(nameof(MoveStage), WarningSeconds);
            Enabled = false;
        }
    }
}
