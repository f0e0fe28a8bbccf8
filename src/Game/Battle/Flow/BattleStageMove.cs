namespace Brimoth;

/// <summary>Reloads the stage after a long fight without input.</summary>
public sealed class BattleStageMove : Component
{
    /// <summary>Seconds without input after which the player counts as idle.</summary>
    private const float _inputMax = 300;

    /// <summary>Seconds between the hero's speech bubble and the move.</summary>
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
        _battleData.GamePause(true);
        PopupLock.Show(0);

        // A win that waits behind a forgotten screen comes first.
        if (!AutoStageMove.MoveOn(_battleData))
        {
            SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.Fade);
        }
    }

    protected override void OnUpdate()
    {
        // An ad waits for the player, and would end unpaid with the stage.
        if (!_battleData.IsPlaying || AdsIntegration.Instance._isAds)
        {
            return;
        }

        _inputTime = App.Input.AnyActivity ? 0 : _inputTime + Time.Delta;
        _stageMoveTime += Time.Delta;
        if (_stageMoveTime >= _stageMoveTimeMax && _inputTime >= _inputMax && _battleData.User is { } hero)
        {
            hero.ShowMoveSay();
            Invoke(MoveStage, WarningSeconds);
            Enabled = false;
        }
    }
}
