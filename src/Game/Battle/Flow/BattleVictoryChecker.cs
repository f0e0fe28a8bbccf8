using System.Globalization;

namespace Brimoth;

/// <summary>Counts down the stage's kill goal and time limit, shows both, and ends the battle when one is reached.</summary>
public sealed class BattleVictoryChecker : Component
{
    private BattleData _battleData = null!;
    private DesignStage.Data _designStage = null!;
    private CountdownView _remainTime = null!;
    private Node _remainMonster = null!;
    private bool _isGameEnd;
    private bool _hasTimeLimit;
    private bool _hasKillGoal;

    /// <summary>Seconds until the time limit ends the battle.</summary>
    public float _remainTimeDelta { get; private set; }

    /// <summary>Kills still needed.</summary>
    public int _remainMonsterKill { get; private set; }

    /// <summary>The fight is won, though its end is a frame away.</summary>
    public bool IsGoalMet => _hasKillGoal && _remainMonsterKill == 0;

    /// <summary>The fight is won or its time is up, though its end is a frame away.</summary>
    public bool IsOver => IsGoalMet || (IsTimeUp && _battleData.Rules.EndsByTime);

    private bool IsTimeUp => _hasTimeLimit && _remainTimeDelta <= 0;

    public void Init(BattleData battleData, Node uiForm)
    {
        (_battleData, _designStage) = (battleData, battleData._designStage);
        var display = uiForm;
        if (_battleData.Rules.ShowsFloor)
        {
            display = uiForm.Require("DungeonUI");
            display.SetActive(true);
            display.SetText("StageLabel/StageLabel", Texts.Floor, _designStage._stage);
        }

        _remainTime = new CountdownView(display.Require("RemainTime"), stepsPerSecond: 10, FormatTime);
        _remainMonster = display.Require("RemainMonster");
        Reset();
    }

    /// <summary>Begins the count anew; a stage that has been cleared meanwhile has none.</summary>
    public void Reset()
    {
        _isGameEnd = false;
        _hasTimeLimit = _designStage._victoryTime > 0 && !_battleData.IsFarming;
        _hasKillGoal = _designStage._victoryKill > 0 && !_battleData.IsFarming;
        _remainTimeDelta = _designStage._victoryTime;
        _remainMonsterKill = _designStage._victoryKill;

        var isShown = _battleData.Rules.EndsByTime;
        _remainTime.IsShown = isShown && _hasTimeLimit;
        _remainMonster.SetActive(isShown && _hasKillGoal && _designStage._victoryKill > 1);
        UpdateRemainTime();
        UpdateRemainMonster();
    }

    public void AddMonsterKill()
    {
        if (_hasKillGoal && _remainMonsterKill > 0)
        {
            _remainMonsterKill--;
            UpdateRemainMonster();
        }
    }

    public void GameEnd() => _battleData.GameEndPrev(IsWin());

    protected override void OnUpdate()
    {
        if (_isGameEnd || !_battleData.IsPlaying)
        {
            return;
        }

        CheckVictory();
        if (_hasTimeLimit)
        {
            _remainTimeDelta = Math.Max(0, _remainTimeDelta - Time.Delta);
            UpdateRemainTime();
        }
    }

    /// <summary>Without a kill goal, surviving the time limit wins, except where the hits on a boss decide.</summary>
    private bool IsWin()
    {
        if (_hasKillGoal)
        {
            return IsGoalMet;
        }

        return _battleData.Mode is not BattlePassive passive || passive.IsWin();
    }

    private static string FormatTime(float seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds:F1}s");

    private void CheckVictory()
    {
        if (IsOver)
        {
            _isGameEnd = true;
            Invoke(GameEnd, 0);
        }
        else if (IsTimeUp)
        {
            CheckEventWorldEnd();
        }
    }

    /// <summary>The time limit of an event world only says how often to look whether it is still open.</summary>
    private void CheckEventWorldEnd()
    {
        _remainTimeDelta = _designStage._victoryTime;
        if (!StageManager.Instance.IsActive(_designStage._worldId))
        {
            PopupLock.Show(0);
            _battleData.GamePause(true);
            BattleReturn.GotoMain();
        }
    }

    private void UpdateRemainTime() => _remainTime.Show(_remainTimeDelta, _designStage._victoryTime);

    private void UpdateRemainMonster()
    {
        if (_remainMonster.ActiveSelf)
        {
            _remainMonster.Require<UISlider>("Graph").Value = (float)_remainMonsterKill / _designStage._victoryKill;
            _remainMonster.SetText("RemainCountLabel", $"{_remainMonsterKill}");
        }
    }
}
