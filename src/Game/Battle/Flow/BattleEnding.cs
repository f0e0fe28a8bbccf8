using System.Numerics;
using BattlePlay = Brimoth.BattleData.BattlePlay;
using BossBreakRule = Brimoth.WorldRules.BossBreakRule;
using HeroDeathRule = Brimoth.WorldRules.HeroDeathRule;

namespace Brimoth;

/// <summary>Handles deaths and the end of a battle.</summary>
public sealed class BattleEnding : Component
{
    private const float _bossKillTimeScale = 0.5f;

    /// <summary>Seconds of battle time for which a boss falls in slow motion.</summary>
    private const float BossKillSeconds = 1;

    /// <summary>So long the field stays in sight after the hero's death, for his tomb.</summary>
    private const float TombSeconds = 0.8f;

    /// <summary>And so long after a fight against the world boss, who falls while the party cheers.</summary>
    private const float WorldBossSeconds = 1.5f;

    /// <summary>And after a win against any other boss, who falls without a burst or has only been measured.</summary>
    private const float BossSeconds = 1;

    private const int BossBreakDrawOffset = 20;

    /// <summary>Of the figure that the burst covers as it is.</summary>
    private const float BossBreakHeight = 160;

    /// <summary>The burst covers him where he has gone down.</summary>
    private const float BossBreakDelay = 0.3f;

    private const int TryAgainText = 22126;
    private const float TryAgainSeconds = 2;

    private BattleData _battle = null!;
    private bool _isBossBroken;

    /// <summary>Arrows and leaps still land in a pause: only the first outcome counts.</summary>
    private bool _isDecided;

    public bool IsWin { get; private set; }

    public bool IsFieldBossDown { get; private set; }

    private DesignStage.Data Stage => _battle._designStage;

    /// <summary>His death clears the stage or pays its first reward, so a result screen follows.</summary>
    private bool IsFieldBossRewarded => !_battle.IsBossBeaten;

    private bool HasGoal => Stage._victoryKill > 0
        || (Stage._victoryTime > 0 && _battle.Rules.EndsByTime);

    private float SecondsToResult => _battle.User is null ? TombSeconds
        : _battle.Rules.Mode == WorldRules.ModeKind.WorldBoss ? WorldBossSeconds
        : IsWin && Stage._bossCharacterId > 0 ? BossSeconds
        : 0;

    public void Init(BattleData battle) => _battle = battle;

    public void Reset() => _isDecided = IsFieldBossDown = false;

    public void UserDied(BattleObjectHero unit)
    {
        if (unit._isShadowUser || _isDecided)
        {
            return;
        }

        var rule = _battle.Rules.HeroDeath;
        var revives = rule == HeroDeathRule.ByGoal && (!HasGoal || _battle.IsFarming);
        if (!revives)
        {
            GameEndPrev(isWin: rule == HeroDeathRule.Wins || _battle.IsGoalMet);
            return;
        }

        if (!HasGoal)
        {
            HealStageBoss();
        }

        if (!_battle.IsFarming)
        {
            NoteLoss();
        }

        Invoke(ShowDeathNotice, TombSeconds);
    }

    private void ShowDeathNotice()
    {
        if (_battle.User is null)
        {
            if (_battle.IsBossBeaten)
            {
                _battle._battleRespawnManager.DismissBosses();
            }

            Battle.PlayBattleSE("FxData/", "SE_KnockedOut");
            PopupManager.Open<PopupDeathNotice>().InitPopup(_battle);
        }
    }

    public void EnemyDied(BattleObjectHero unit)
    {
        Battle.PlayBattleSE("Sound/SE/", "SE_Poof");

        if (_battle.User is { } user)
        {
            user.Invoke(user.KillHeal, 0);
        }

        if (_battle.Rules.PaysKills)
        {
            BattleRewardManager.Instance.AddReward(unit);
        }

        if (PlaysBossBreak(unit))
        {
            KillBossEffect(unit, isFieldBoss: _battle.Rules.BossBreak == BossBreakRule.FieldBoss);
        }

        _battle._battleRespawnManager.Remove(unit);
        if (!_battle.Rules.OnlyBossCounts || unit.IsStageGoal)
        {
            _battle._battleVictoryChecker.AddMonsterKill();
        }
    }

    public void GameEndPrev(bool isWin)
    {
        if (_battle.IsFarming || !Decide(isWin))
        {
            return;
        }

        if (!isWin)
        {
            NoteLoss();
        }

        if (_battle._designWorld.IsNormalWorld())
        {
            EndConquest(isWin);
        }
        else
        {
            EndBattle();
        }
    }

    /// <summary>The last wave is beaten. Each wave has been reported already, so there is only the result to show.</summary>
    public void GameEndWinEffect()
    {
        if (Decide(isWin: true))
        {
            _battle.Play(BattlePlay.End);
            Time.Scale = 1;
            PopupManager.Open<PopupBattleResult>().InitPopupWinEffect(_battle);
        }
    }

    /// <summary>Does at once what waits for a boss's fall or the party's cheers.</summary>
    public void Leave()
    {
        foreach (var end in (Action[])[FieldBossSlowEnd, EndProcess])
        {
            if (IsInvoking(end))
            {
                CancelInvoke(end);
                end();
            }
        }
    }

    private void EndProcess()
    {
        PopupLock.Close();
        Time.Scale = 1;
        PopupManager.Instance.Show<PopupBattleEnd>(PopupManager.PopupAnimation.None)?.InitPopup(_battle);
    }

    private void KillBossClearFieldMonster()
    {
        foreach (var enemy in _battle.GetEnemyList())
        {
            enemy.Kill();
        }
    }

    private void FieldBossSlowEnd()
    {
        Time.Scale = 1;
        if (IsFieldBossRewarded)
        {
            Report(WebConnector.Add<WWWBattleStageBoss>(), req => (req._worldId, req._stage) = (Stage._worldId, Stage._stage));
        }
        else
        {
            _battle.ResetVictoryChecker();
        }
    }

    /// <summary>The answer opens a result screen. A refusal opens only its message, so the fight starts over.</summary>
    private void Report<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq> fill) where TReq : ReqParam, new() where TAck : AckParam, new()
    {
        call._callBack = _ =>
        {
            if (this.Alive() && !call.IsApplied)
            {
                Retry();
            }
        };
        call.Send(fill);
    }

    /// <summary>Without its boss the stage could not be cleared until it is entered again.</summary>
    private void Retry()
    {
        var hadFieldBoss = IsFieldBossDown;
        _battle.Resume();
        if (hadFieldBoss)
        {
            _battle._battleRespawnManager.RespawnBosses();
        }
    }

    private void NoteLoss() => StageManager.Instance.NoteLoss(Stage._id, _battle.HasIdleSkills);

    private bool Decide(bool isWin)
    {
        if (_isDecided || _battle._battlePlay == BattlePlay.End)
        {
            return false;
        }

        (_isDecided, IsWin) = (true, isWin);
        return true;
    }

    private void EndConquest(bool isWin)
    {
        _battle.Play(BattlePlay.Pause);
        if (isWin)
        {
            Report(WebConnector.Add<WWWBattleStage>(), req => (req._worldId, req._stage, req._isWin) = (Stage._worldId, Stage._stage, true));
        }
        else
        {
            Invoke(ShowConquestLoss, SecondsToResult);
        }
    }

    /// <summary>Until then the player may have gone to a menu, or on to another stage.</summary>
    private void ShowConquestLoss()
    {
        if (AutoStageMove.IsScreenOpen)
        {
            // Who trains meanwhile would have to wait for the result to close.
            InstanceMsg.AddMsg(TryAgainText);
            Invoke(TryAgain, TryAgainSeconds);
        }
        else if (!SceneDirector.Instance.IsChangeScene())
        {
            PopupManager.Open<PopupBattleConquestResult_Fail>().InitPopup(_battle);
        }
    }

    private void EndBattle()
    {
        if (_battle.Rules.Mode == WorldRules.ModeKind.WorldBoss)
        {
            DismissWorldBoss();
        }

        _battle.Play(BattlePlay.End);
        if (IsWin)
        {
            _battle.Cheer();
        }

        PopupLock.Show(0);
        Time.Scale = _isBossBroken ? _bossKillTimeScale : 1;
        Invoke(EndProcess, _isBossBroken ? BossKillSeconds : SecondsToResult);
    }

    private void TryAgain()
    {
        if (!SceneDirector.Instance.IsChangeScene())
        {
            _battle.TryAgain();
        }
    }

    private void DismissWorldBoss()
    {
        foreach (var enemy in _battle.GetEnemyList().OfType<BattleObjectHero>())
        {
            enemy._isDeath = true;
            enemy.DeathAnimation();
        }

        foreach (var unit in _battle._userList)
        {
            unit.Result(isWin: true);
        }
    }

    private bool IsStageBoss(BattleObjectHero unit) => unit._designCharacter._id == Stage._bossCharacterId;

    private void HealStageBoss()
    {
        foreach (var boss in _battle.GetEnemyList().OfType<BattleObjectHero>().Where(IsStageBoss))
        {
            boss._hp = boss._hpMax;
            boss.UpdateHP();
        }
    }

    private bool PlaysBossBreak(BattleObjectHero unit) => _battle.Rules.BossBreak switch
    {
        BossBreakRule.AnyBoss => unit._isBoss,
        BossBreakRule.FieldBoss or BossBreakRule.StageBoss => IsStageBoss(unit),
        _ => false,
    };

    private void Burst(BattleObjectHero boss)
    {
        var effect = _battle._battleZoneEffectRoot.AddTemplate("FxData/", "Prefab_Fx_BossBreak");
        effect.Position = boss.GetCenterPos() + boss.LookOffset;
        effect.Scale = new Vector3(Math.Max(1, boss._characterResBase.Height / BossBreakHeight));
        TargetRenderQChanger.BuildTargetRenderQ(effect, boss._renderTarget, BossBreakDrawOffset);
        TimeBomb.Auto(effect);
    }

    private void KillBossEffect(BattleObjectHero boss, bool isFieldBoss)
    {
        _isBossBroken = true;
        Battle.PlayBattleSE("FxData/", "SE_BossFalls");
        Invoke(() => Burst(boss), BossBreakDelay);
        if (isFieldBoss)
        {
            IsFieldBossDown = _isDecided = true;
            _battle.Cheer();
            if (IsFieldBossRewarded)
            {
                BattlePreload.ReadResult(Stage);
            }

            // Nothing is locked meanwhile: the result waits for a player who reaches for a menu.
            Time.Scale = _bossKillTimeScale;
            Invoke(KillBossClearFieldMonster, 0);
            Invoke(FieldBossSlowEnd, BossKillSeconds);
        }
    }
}
