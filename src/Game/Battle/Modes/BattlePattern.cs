namespace Brimoth;

/// <summary>
/// Plays the stages of a world as waves that walk a path. The next wave comes when the countdown ends or the present one is
/// beaten. Beaten waves are reported in their order, and one beaten after the last has begun wins the battle.
/// </summary>
public sealed class BattlePattern : Component, IBattleMode
{
    private const int WaveText = 23011;
    private const int CountdownText = 23012;
    private const int WaveStartText = 23013;
    private const int WaveClearText = 23014;

    /// <summary>The waves that have begun and are not reported yet, oldest first.</summary>
    private readonly Queue<DesignStage.Data> _unreported = [];
    private readonly HashSet<DesignStage.Data> _beaten = [];
    private BattleData _battleData = null!;
    private BattlePatternPath _battlePatternPath = null!;
    private Node _waveUI = null!;
    private CountdownView _remainTime = null!;
    private float _remainTimeDelta;

    /// <summary>Null during the last wave, which has no countdown.</summary>
    private DesignStage.Data? _designStageNext;

    public void Init(BattleData battleData, Node background, Node uiForm)
    {
        _battleData = battleData;
        _battlePatternPath = background.Require<BattlePatternPath>("Path");
        _waveUI = uiForm.Require("WaveUI");
        _waveUI.SetActive(true);
        uiForm.SetActive("RemainTime", false);
        _remainTime = new CountdownView(_waveUI.Require("RemainTime"), stepsPerSecond: 1, seconds => Texts.Format(CountdownText, seconds));
        StartWave(battleData._designStage);
    }

    /// <summary>Waves keep no score.</summary>
    public void AddDamage(double damage) { }

    public double GetScore() => 0;

    protected override void OnUpdate()
    {
        if (_battleData.IsPlaying && _designStageNext is not null)
        {
            UpdateWaveTime();
        }
    }

    private void UpdateWaveTime()
    {
        _remainTimeDelta = Math.Max(0, _remainTimeDelta - Time.Delta);
        _remainTime.Show(_remainTimeDelta, _battleData._designStage.waveTime);
        if (_remainTimeDelta == 0)
        {
            NextWave();
        }
    }

    private void NextWave()
    {
        if (_designStageNext is not null)
        {
            StartWave(_designStageNext);
        }
    }

    private void WaveAllClear() => _battleData.GameEndWinEffect();

    private static void Report(DesignStage.Data wave)
    {
        var www = WebConnector.Add<WWWFinishBattle>();
        www._callBack = WWWResult;
        www.Send(req => (req._worldId, req._stageNum) = (wave._worldId, wave._stage));
    }

    private static void WWWResult(WWWData www)
    {
        if (www.IsApplied)
        {
            BattleSpoils.Book(www);
        }
    }

    private void StartWave(DesignStage.Data wave)
    {
        _battleData._designStage = wave;
        _unreported.Enqueue(wave);
        _designStageNext = TableManager.Require<DesignStage>().GetStage(wave._worldId, wave._stage + 1);
        _remainTimeDelta = wave.waveTime;
        _remainTime.IsShown = _designStageNext is not null;
        _remainTime.Show(_remainTimeDelta, wave.waveTime);
        _waveUI.SetText("StageLabel/StageLabel", WaveText, wave._stage);
        _battleData._battleRespawnManager.AddPattern(wave, _battlePatternPath, SuccessWave);
        BattleBanner.Show(_battleData, "Prefab_Fx_BattleStart_WaveStart").SetText("WinTxt/WaveLabel", WaveStartText, wave._stage);
    }

    private void SuccessWave(DesignStage.Data wave)
    {
        // The server opens a wave only after the one before, so a wave waits for the stragglers of earlier ones.
        _beaten.Add(wave);
        while (_unreported.TryPeek(out var oldest) && _beaten.Remove(oldest))
        {
            Report(_unreported.Dequeue());
        }

        // Judged now: when the last wave follows this one at once, it has yet to be fought.
        Action? ended = _designStageNext is null && _beaten.Count == 0 ? WaveAllClear : null;
        BattleBanner.Show(_battleData, "Prefab_Fx_BattleEnd_WaveClear", ended).SetText("WinTxt/ClearLabel", WaveClearText, wave._stage);
        if (wave == _battleData._designStage)
        {
            NextWave();
        }
    }
}
