namespace Brimoth;

/// <summary>
/// After a fight in a normal world: on to another stage if the player's switch says so, else the fight goes on here. A change of stage
/// closes every screen, so it waits while the player is in one.
/// </summary>
public sealed class AutoStageMove : SceneService<AutoStageMove>
{
    /// <summary>Longer than the gap between one screen closing and the next opening.</summary>
    private const float QuietSeconds = 1.5f;

    private const int TooWeakText = 822590;
    private const float TooWeakSeconds = 4;

    private (BattleData Battle, bool IsWin)? _waiting;
    private float _quietTime;

    private static bool IsPlayerBusy => MsgBox.Instance.CheckOpenPopup() || PopupManager.Instance.IsAnyScreenOpen();

    /// <summary>After a result for which the battle was paused.</summary>
    public void After(BattleData battle, bool isWin)
    {
        if (!Request(battle, isWin))
        {
            battle.Resume();
        }
    }

    /// <summary>After a death that did not pause the battle. It cancels neither a waiting win nor a boss kill being reported.</summary>
    public void AfterDeath(BattleData battle)
    {
        if (_waiting is { IsWin: true } || battle._fieldBossKill || !Request(battle, isWin: false))
        {
            battle.ResetVictoryChecker();
        }
    }

    /// <summary>Starts the waiting move, whatever is open. True when the scene changes.</summary>
    public bool MoveNow()
    {
        if (_waiting is not var (battle, isWin))
        {
            return false;
        }

        _waiting = null;
        var (stages, stageId) = (StageManager.Instance, battle._designStage._id);
        if (isWin && stages.GetAutoNextStage(battle._designWorld) == (true, true))
        {
            TellIfTooWeak(stageId);
        }

        var hasMoved = isWin ? stages.AutoNextStage(stageId) : stages.AutoNextStageNormalFail(stageId);
        GlobalMenu.Instance?.UpdateAutoNextStage();
        return hasMoved;
    }

    protected override void OnUpdate()
    {
        if (_waiting is not var (battle, _))
        {
            return;
        }

        var isQuiet = !IsPlayerBusy && battle is { IsPlaying: true, _fieldBossKill: false } && !SceneDirector.Instance.IsChangeScene();
        _quietTime = isQuiet ? _quietTime + App.Time.Delta : 0;
        if (_quietTime >= QuietSeconds)
        {
            MoveNow();
        }
    }

    /// <summary>The switch turns itself off and hides then, which needs a reason.</summary>
    private static void TellIfTooWeak(int wonStageId)
    {
        var table = TableManager.Require<DesignStage>();
        if (table.GetNextStageId(wonStageId) is [var nextId, ..] && table.GetData(nextId) is { } next && WorldEntry.IsTooWeakFor(next))
        {
            InstanceMsg.AddMsg(Texts.Format(TooWeakText, UnitNumberLabel.ConvertUnitText(next._minBattlePoint)), duration: TooWeakSeconds);
        }
    }

    /// <summary>True when the scene changes at once.</summary>
    private bool Request(BattleData battle, bool isWin)
    {
        (_waiting, _quietTime) = ((battle, isWin), 0);
        var waits = IsPlayerBusy && StageManager.Instance.GetAutoNextStage(battle._designWorld) == (true, true);
        return !waits && MoveNow();
    }
}
