namespace Brimoth;

/// <summary>
/// Shows that a stage of a normal world is won. While the player is in a screen the fight goes on, and the result waits until he is
/// back on the field.
/// </summary>
public sealed class StageWin : SceneService<StageWin>
{
    /// <summary>
    /// Longer than the gap between one screen closing and the next opening, but shorter than <see cref="AutoStageMove"/> waits.
    /// </summary>
    private const float QuietSeconds = 0.5f;

    private Action? _waiting;
    private float _quietTime;

    /// <param name="open">Opens the result, for which the fight stands still.</param>
    public void Show(BattleData battle, Action open)
    {
        if (SceneDirector.Instance.IsChangeScene())
        {
            // The player is leaving: the win is stored, and no result may cover the next scene.
            return;
        }

        if (AutoStageMove.Instance.IsPlayerBusy)
        {
            _waiting = open;
            AutoStageMove.Instance.After(battle, isWin: true);
        }
        else
        {
            open();
        }
    }

    protected override void OnUpdate()
    {
        if (_waiting is not { } open)
        {
            return;
        }

        var battle = MainScene.CurrentBattle;
        _quietTime = battle is { IsPlaying: true } && !AutoStageMove.Instance.IsPlayerBusy ? _quietTime + Time.Delta : 0;
        if (_quietTime >= QuietSeconds)
        {
            (_waiting, _quietTime) = (null, 0);
            battle!.GamePause(true);
            open();
        }
    }
}
