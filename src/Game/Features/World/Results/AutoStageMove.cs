namespace Brimoth;

/// <summary>
/// After a fight in a normal world: on to another stage if the player's switch says so, else the fight goes on here. A change of stage
/// closes every screen, so it waits while the player is in one.
/// </summary>
public sealed class AutoStageMove : SceneService<AutoStageMove>
{
    /// <summary>Longer than the gap between one screen closing and the next opening.</summary>
    private const float QuietSeconds = 1.5f;

    /// <summary>Whoever has touched nothing for so long is not there, whatever is open.</summary>
    private const float UntouchedSeconds = 180;

    private const int TooWeakText = 822590;
    private const float TooWeakSeconds = 4;

    private (BattleData Battle, bool IsWin)? _waiting;
    private float _quietTime;
    private float _untouchedTime;

    private bool IsPlayerBusy => _untouchedTime < UntouchedSeconds && !SleepMode.IsAsleep && IsScreenOpen;

    private static bool IsScreenOpen => MsgBox.Instance.CheckOpenPopup() || PopupManager.Instance.IsAnyScreenOpen();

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
        var stages = StageManager.Instance;
        var stageId = battle._designStage._id;
        if (isWin && stages.IsAutoNextStageOn(battle._designWorld))
        {
            TellIfTooWeak(stageId);
        }

        var hasMoved = isWin ? stages.AutoNextStage(stageId) : stages.AutoNextStageNormalFail(stageId);
        GlobalMenu.Instance?.UpdateAutoNextStage();
        return hasMoved;
    }

    protected override void OnUpdate()
    {
        _untouchedTime = App.Input.AnyActivity ? 0 : _untouchedTime + App.Time.Delta;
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

    /// <summary>Auto advance is about to turn itself off, and the player should know why.</summary>
    private static void TellIfTooWeak(int wonStageId)
    {
        if (StageManager.FindNextStage(wonStageId) is { } next && WorldEntry.IsTooWeakFor(next))
        {
            InstanceMsg.AddMsg(Texts.Format(TooWeakText, UnitNumberLabel.ConvertUnitText(next._minBattlePoint)), duration: TooWeakSeconds);
        }
    }

    /// <summary>True when the scene changes at once.</summary>
    private bool Request(BattleData battle, bool isWin)
    {
        (_waiting, _quietTime) = ((battle, isWin), 0);
        var waits = IsPlayerBusy && StageManager.Instance.IsAutoNextStageOn(battle._designWorld);
        return !waits && MoveNow();
    }
}
