namespace Brimoth;

/// <summary>
/// After a fight in a normal world: on to another stage if the player's switch says so, else the fight goes on here. A change of stage
/// closes every screen. So after a win it waits while the player is in one, and a loss behind one only begins the fight anew.
/// </summary>
public sealed class AutoStageMove : SceneService<AutoStageMove>
{
    /// <summary>Whoever has touched nothing for so long is not there, whatever is open.</summary>
    public const float UntouchedSeconds = 180;

    /// <summary>Longer than the gap between one screen closing and the next opening.</summary>
    private const float QuietSeconds = 1.5f;

    private float _quietTime;
    private float _untouchedTime;

    private static StageManager Stages => StageManager.Instance;

    public bool IsPlayerAway => _untouchedTime >= UntouchedSeconds || SleepMode.IsAsleep;

    /// <summary>He is in a screen, and has not gone away from it. An ad waits for him, and would end unpaid with the stage.</summary>
    public bool IsPlayerBusy => AdsIntegration.Instance._isAds || (!IsPlayerAway && IsScreenOpen);

    /// <summary>Also the menu list, which leads to one: what comes up over it would take the press.</summary>
    public static bool IsScreenOpen =>
        MsgBox.Instance.CheckOpenPopup() || PopupManager.Instance.IsAnyScreenOpen() || AttachTopUI.IsListOpen;

    /// <summary>After a result for which the battle was paused.</summary>
    public void After(BattleData battle, bool isWin)
    {
        if (Waits(battle) || !Move(battle, isWin))
        {
            battle.Resume();
            if (isWin)
            {
                MainScene.Current?.GetBattle()?.StayAfterWin();
            }
        }
    }

    /// <summary>After a death that did not pause the battle. It cancels neither a waiting win nor a boss kill being reported.</summary>
    public void AfterDeath(BattleData battle)
    {
        var mayLeave = battle._designWorld.IsNormalWorld() && !battle._fieldBossKill && !IsWon(battle) && !Waits(battle);
        if (!mayLeave || !Move(battle, isWin: false))
        {
            battle.ResetVictoryChecker();
        }
    }

    /// <summary>Goes on from a stage that is won, whatever is open. True when the scene changes.</summary>
    public static bool MoveOn(BattleData battle) => IsWon(battle) && Move(battle, isWin: true);

    protected override void OnUpdate()
    {
        _untouchedTime = App.Input.AnyActivity ? 0 : _untouchedTime + Time.Delta;
        var isQuiet = MainScene.CurrentBattle is { IsPlaying: true, _fieldBossKill: false } battle && IsWon(battle)
            && !IsPlayerBusy && !SceneDirector.Instance.IsChangeScene();
        _quietTime = isQuiet ? _quietTime + Time.Delta : 0;
        if (_quietTime >= QuietSeconds)
        {
            MoveOn(MainScene.CurrentBattle!);
        }
    }

    private bool Waits(BattleData battle) => IsPlayerBusy && Stages.IsAutoNextStageOn(battle._designWorld) && !IsLeftToBoss(battle);

    /// <summary>The switch is on, and here is nothing left to win: the last win still waits, or the player has been elsewhere since.</summary>
    private static bool IsWon(BattleData battle) =>
        Stages.IsAutoNextStageOn(battle._designWorld) && battle.IsFarming && !new NormalStageState(battle._designStage, IsHere: true).CanBeWon;

    /// <summary>A boss who bars the road keeps the hero from the crowd: he would try again all night, and earn nothing.</summary>
    private static bool IsLeftToBoss(BattleData battle) =>
        Instance.IsPlayerAway && battle._designStage._bossCharacterId > 0 && !battle.IsBossBeaten;

    private static bool Move(BattleData battle, bool isWin)
    {
        var stageId = battle._designStage._id;
        var hasMoved = isWin ? Stages.AutoNextStage(stageId) : Stages.AutoNextStageNormalFail(stageId, retreats: IsLeftToBoss(battle));
        GlobalMenu.Instance?.UpdateAutoNextStage();
        return hasMoved;
    }
}
