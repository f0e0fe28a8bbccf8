namespace Brimoth;

/// <summary>
/// After a fight in a normal world: on to another stage if the player's switch says so, else the fight goes on here. A change of stage
/// closes every screen, so it waits while the player is in one.
/// </summary>
public sealed class AutoStageMove : SceneService<AutoStageMove>
{
    /// <summary>Longer than the way from one screen to the next.</summary>
    private const float QuietSeconds = 1.5f;

    private (BattleData Battle, bool IsWin)? _waiting;
    private float _quietTime;

    private static bool IsPlayerBusy => MsgBox.Instance.CheckOpenPopup() || PopupManager.Instance.IsAnyScreenOpen();

    public void After(BattleData battle, bool isWin)
    {
        var waits = IsPlayerBusy && StageManager.Instance.GetAutoNextStage(battle._designWorld) == (true, true);
        (_waiting, _quietTime) = (waits ? (battle, isWin) : null, 0);
        if (waits || !Move(battle, isWin))
        {
            battle.Resume();
        }
    }

    protected override void OnUpdate()
    {
        if (_waiting is not var (battle, isWin))
        {
            return;
        }

        _quietTime = IsPlayerBusy || !battle.IsPlaying || SceneDirector.Instance.IsChangeScene() ? 0 : _quietTime + App.Time.Delta;
        if (_quietTime >= QuietSeconds)
        {
            _waiting = null;
            Move(battle, isWin);
        }
    }

    private static bool Move(BattleData battle, bool isWin)
    {
        var (stages, stageId) = (StageManager.Instance, battle._designStage._id);
        var hasMoved = isWin ? stages.AutoNextStage(stageId) : stages.AutoNextStageNormalFail(stageId);
        GlobalMenu.Instance?.UpdateAutoNextStage();
        return hasMoved;
    }
}
