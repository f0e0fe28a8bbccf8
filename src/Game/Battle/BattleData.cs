using System.Collections.Immutable;
using System.Numerics;
using RespawnType = Brimoth.DesignStage.Data.RespawnType;

namespace Brimoth;

/// <summary>The hub of a running battle: its state, its rows and its field. Every unit and component of the battle knows it.</summary>
public sealed class BattleData : Component
{
    private const int FirstStage = 1;
    private const float ShakeAmount = 7;

    private readonly List<BattleObjectBase> _cancelAttackSchedule = [];
    private UIPanel _panelBattleZone = null!;
    private UIPanel _panelUI = null!;
    private Node _shaking = null!;
    private DamageLabelPool _damageLabelPool = null!;
    private BattleCamera _camera = null!;
    private CrowdSpacing _crowdSpacing = null!;
    private BattleCharacterSkill? _battleCharacterSkill;
    private UserSide _userSide = null!;
    private BattleEnding _ending = null!;

    public enum BattlePlay
    {
        Pause = 0,
        Play = 1,

        /// <summary>Paused while the server is unreachable.</summary>
        WaitNetwork = 2,

        /// <summary>Final: no other state follows.</summary>
        End = 3,
    }

    // ---- State

    /// <summary>A developer's switch: units show their boxes.</summary>
    public static bool _drawLine { get; private set; }

    public BattlePlay _battlePlay { get; private set; }

    public bool IsPlaying => _battlePlay == BattlePlay.Play;

    /// <summary>False during the stories and the banner that come before the fight.</summary>
    public bool HasBegun { get; private set; }

    public DesignWorld.Data _designWorld { get; private set; } = null!;

    /// <summary>In a battle of waves, that of the latest wave.</summary>
    public DesignStage.Data _designStage { get; set; } = null!;

    public WorldRules Rules { get; private set; } = null!;

    /// <summary>A normal stage that was won before: it has no goal and never ends.</summary>
    public bool IsFarming => _designWorld.IsNormalWorld() && StageManager.Instance.IsClear(_designStage);

    /// <summary>Here the hero has beaten a boss who bars the road, and got all that he pays.</summary>
    public bool IsBossBeaten => IsFarming && _designStage._bossCharacterId > 0 && !new NormalStageState(_designStage, IsHere: true).CanBeWon;

    /// <summary>Whether the battle was won, once it has ended.</summary>
    public bool _result => _ending.IsWin;

    /// <summary>Nothing spawns while the end of a field boss plays out.</summary>
    public bool _fieldBossKill => _ending.IsFieldBossDown;

    // ---- The field

    public Node _battleZoneScale { get; private set; } = null!;

    /// <summary>The parent of the units.</summary>
    public Node _battleZoneRoot { get; private set; } = null!;

    public Node _battleZoneEffectRoot { get; private set; } = null!;

    public Node _screenEffectRoot { get; private set; } = null!;

    /// <summary>Units are drawn right above it.</summary>
    public UIWidget _renderTarget { get; private set; } = null!;

    // ---- Components

    public BattleCalcData _battleCalcData { get; private set; } = null!;

    public BattleObjectHeroPool _heroPool { get; } = new();

    public EffectPool _effectPool { get; } = new();

    public BattleThrowManager _throwManager { get; private set; } = null!;

    public BattleCalcPosition _battleCalcPosition { get; private set; } = null!;

    public BattleRespawnManager _battleRespawnManager { get; private set; } = null!;

    public BattleVictoryChecker _battleVictoryChecker { get; private set; } = null!;

    /// <summary>Null where the hero can't be steered.</summary>
    public BattleDPad? _battleDPad { get; private set; }

    /// <summary>Null in worlds without a score or waves.</summary>
    public IBattleMode? Mode { get; private set; }

    // ---- Setting up

    /// <summary>Builds the battle of the stage in <see cref="Global._battleInfo"/>. Later steps read what earlier ones made.</summary>
    public void Init()
    {
        var stageId = Global.Instance._battleInfo._stageId;
        _designStage = TableManager.Require<DesignStage>().Require(stageId > 0 ? stageId : FirstStage);
        _designWorld = TableManager.Require<DesignWorld>().Require(_designStage._worldId);
        Rules = _designWorld.Rules;
        _battleCalcData = Node.Add<BattleCalcData>();
        _battleCalcData.Init();
        _userSide = new UserSide(this);
        _battleRespawnManager = new BattleRespawnManager(this);
        _ending = Node.Add<BattleEnding>();
        _ending.Init(this);

        var ui = Node.Require("UI");
        var background = InitField(ui);
        InitControls(ui);
        BattleRewardManager.Instance.Init(this);
        UserSummon(isContinueHPMP: false);
        _userSide.ShadowUserSummon();
        _camera.Snap();
        if (stageId > 0)
        {
            _battleRespawnManager.Init();
        }

        Mode = BattleModes.Add(this, background, ui);
        StageManager.Instance._isAutoNextStage &= StageManager.Instance._checkAutoNextStage;
    }

    private Node InitField(Node ui)
    {
        _panelUI = ui.Require<UIPanel>();
        _panelBattleZone = Node.Require<UIPanel>("BattleZone");
        _shaking = Node.Require("BattleZone/Shaking");
        _battleZoneScale = _shaking.Require("Scale");
        _battleZoneScale.Scale = new Vector3(Rules.FieldScale, Rules.FieldScale, 1);
        _battleZoneRoot = _battleZoneScale.Require("Root");
        _battleZoneEffectRoot = _battleZoneScale.Require("Effect");
        _screenEffectRoot = Node.Require("Effect");

        var background = _battleZoneScale.AddTemplate("Battle/Background/", _designStage._battleBG);
        background.SetFirst();
        _renderTarget = background.Require<UIWidget>("Units");

        var damageRoot = ui.Require("DamageRoot");
        _damageLabelPool = new DamageLabelPool(damageRoot);
        _camera = _panelBattleZone.Node.Add<BattleCamera>();
        _camera.Init(background.Require<UIWidget>("Background"), damageRoot);
        _battleCalcPosition = _battleZoneScale.Add<BattleCalcPosition>();
        _throwManager = _battleZoneScale.Require("ArrowRoot").Add<BattleThrowManager>();
        _throwManager.Init();
        _crowdSpacing = _battleZoneRoot.Add<CrowdSpacing>();
        _crowdSpacing.Init(this);
        _heroPool.Init(_battleZoneRoot);
        _effectPool.Init(_battleZoneScale, _designWorld._skillEffectType);
        return background;
    }

    private void InitControls(Node ui)
    {
        if (Rules.Mode != WorldRules.ModeKind.WorldBoss)
        {
            _battleDPad = BattleDPad.Add(ui.Require("DPad"));
        }

        if (SceneDirector.GetCurScene()?._attachTopUI is AttachTopUI topUI)
        {
            _battleCharacterSkill = Node.Add<BattleCharacterSkill>();
            _battleCharacterSkill.Init(this, topUI.BattleInfo.Require("Skill"));
        }

        _battleVictoryChecker = Node.Add<BattleVictoryChecker>();
        _battleVictoryChecker.Init(this, ui);
        if (Rules.Mode == WorldRules.ModeKind.None && _designStage._bossCharacterId > 0)
        {
            Node.Add<FieldBossBar>().Init(this, ui);
        }

        if (Rules.PaysKills)
        {
            Node.Add<BattleStageMove>().Init(this);
        }
    }

    // ---- Running

    public void Play(BattlePlay play)
    {
        Log.Warning($"{Util.gettimestamp()} ChangeBattlePlay - {_battlePlay}, {play}, {WebConnector._isRetry}");
        if (_battlePlay != BattlePlay.End)
        {
            _battlePlay = play;
            HasBegun |= IsPlaying;
        }
    }

    public void GamePause(bool isPause) => Play(isPause ? BattlePlay.Pause : BattlePlay.Play);

    protected override void OnUpdate()
    {
        var isOffline = WebConnector._isRetry > 0;
        if (isOffline && IsPlaying)
        {
            Play(BattlePlay.WaitNetwork);
        }
        else if (!isOffline && _battlePlay == BattlePlay.WaitNetwork)
        {
            Play(BattlePlay.Play);
        }
    }

    // ---- The player's side

    /// <summary>The player's own hero; null while he is dead.</summary>
    public BattleObjectHero? User => _userSide.Hero;

    /// <summary>The hero first, then the shadow users. Pets and skill summons are not listed.</summary>
    public ImmutableArray<BattleObjectBase> _userList => _userSide.Units;

    public Dictionary<int, BattleObjectHero>.ValueCollection Pets => _userSide.Pets;

    /// <param name="isContinueHPMP">Look or hero change in the fight: the share of health and mana stays, and a dead hero stays dead.</param>
    public void UserSummon(bool isContinueHPMP) => _userSide.UserSummon(isContinueHPMP);

    public void PetSummon() => _userSide.PetSummon();

    public BattleObjectHero UserSkillSummon(BattleObjectHero hero, Vector3 position, float summonTime, bool isShadowUser) =>
        _userSide.UserSkillSummon(hero, position, summonTime, isShadowUser);

    public void RefreshUser() => _userSide.RefreshUser();

    public void RefreshUserEquip() => _userSide.RefreshUserEquip();

    public void UpdatePassiveSkillInfo() => _userSide.UpdatePassiveSkillInfo();

    /// <summary>After one skill was levelled or its fame raised.</summary>
    public void RefreshSkill(Skill skill)
    {
        UpdateSkillInfo();
        CheckUpdatePassiveSkillInfo(skill);
    }

    private void CheckUpdatePassiveSkillInfo(Skill skill)
    {
        if (SkillManager.Instance.GetPassiveSkillIds().Contains(skill._skillId))
        {
            UpdatePassiveSkillInfo();
        }
    }

    public void UpdateSkillInfo() => _battleCharacterSkill?.UpdateSkillInfo(backUpCoolTime: true);

    public void SetChangeCharacterSkillCoolTime(int skillId) => _battleCharacterSkill?.SetChangeCharacterSkillCoolTime(skillId);

    /// <inheritdoc cref="BattleCharacterSkill.IsIdle"/>
    public bool HasIdleSkills => _battleCharacterSkill?.IsIdle == true;

    public void ToggleSkillAuto() => _battleCharacterSkill?.UseAuto();

    /// <summary>After a change that may touch any skill, active or passive.</summary>
    public void RefreshSkills()
    {
        UpdateSkillInfo();
        UpdatePassiveSkillInfo();
    }

    // ---- Enemies

    /// <summary>The living enemies.</summary>
    public ImmutableArray<BattleObjectBase> GetEnemyList() => _battleRespawnManager.GetEnemyList();

    /// <summary>Whether one more enemy may spawn: no more than the kill goal still needs, or than a continual stage allows.</summary>
    public bool IsEnemySummon()
    {
        if (Rules.OnlyBossCounts || IsFarming)
        {
            return true;
        }

        var living = GetEnemyList().Length;
        if (_designStage._victoryKill > 0 && living >= _battleVictoryChecker._remainMonsterKill)
        {
            return false;
        }

        return _designStage is not { _respawnType: RespawnType.Continual_Respawn, _respawnTime: [_, var cap, ..] } || living < cap;
    }

    public void EnemyCounterattack(BattleObjectBase? target, int respawnIndex) =>
        _battleRespawnManager.EnemyCounterattack(target, respawnIndex);

    /// <summary>How many enemies stand around the hero.</summary>
    public int GetNearEnemy()
    {
        if (User is not { } hero)
        {
            return 0;
        }

        var count = 0;
        foreach (var enemy in GetEnemyList())
        {
            if (Vector3.Distance(enemy.Position, hero.Position) <= _battleCalcData.Settings._nearCheckRangeCF)
            {
                count++;
            }
        }

        return count;
    }

    // ---- Hits

    public void ClearCancelAttackSchedule() => _cancelAttackSchedule.Clear();

    /// <summary>The running hit has frozen this unit.</summary>
    public void AddCancelAttackSchedule(BattleObjectBase target)
    {
        if (!_cancelAttackSchedule.Contains(target))
        {
            _cancelAttackSchedule.Add(target);
        }
    }

    /// <summary>Ends a hit: those whom it froze are no target of the hits that are under way.</summary>
    public void CancelAttackSchedule()
    {
        foreach (var target in _cancelAttackSchedule)
        {
            CancelHitsOn(target, _userList);
            CancelHitsOn(target, GetEnemyList());
        }

        _cancelAttackSchedule.Clear();
    }

    private static void CancelHitsOn(BattleObjectBase target, ImmutableArray<BattleObjectBase> attackers)
    {
        foreach (var attacker in attackers)
        {
            attacker.CancelAttackSchedule(target);
        }
    }

    public BattleThrowManager.ArrowData ArrowDataPool() => _throwManager.ArrowDataPool();

    public void ArrowFire(BattleObjectHero attacker, BattleThrowManager.ArrowData arrowData) => _throwManager.FireArrow(attacker, arrowData);

    public void AddBossDamage(double damage) => Mode?.AddDamage(damage);

    /// <summary>A unit was healed or drained; the boss gauge follows if it is the boss.</summary>
    public void AddBossHP(BattleObjectBase unit) => (Mode as BattleBoss)?.AddHP(unit);

    // ---- The end

    public double GetBossScore() => Mode?.GetScore() ?? 0;

    /// <summary>Despite its name, the seconds of the time limit that have passed; 0 without a limit.</summary>
    public float GetRemainTime() => _designStage._victoryTime < 1 ? 0 : _designStage._victoryTime - _battleVictoryChecker._remainTimeDelta;

    /// <summary>A unit has died that is neither a pet nor a skill summon.</summary>
    public void RemoveHero(bool isUser, BattleObjectHero unit)
    {
        if (isUser)
        {
            _userSide.Remove(unit);
            _ending.UserDied(unit);
        }
        else
        {
            _ending.EnemyDied(unit);
        }
    }

    /// <inheritdoc cref="BattleVictoryChecker.IsGoalMet"/>
    public bool IsGoalMet => _battleVictoryChecker.IsGoalMet;

    /// <inheritdoc cref="BattleVictoryChecker.IsOver"/>
    public bool IsOver => _battleVictoryChecker.IsOver;

    public void GameEndPrev(bool isWin) => _ending.GameEndPrev(isWin);

    public void GameEndWinEffect() => _ending.GameEndWinEffect();

    /// <summary>The scene is about to be left. What is decided counts, though the player doesn't see the end.</summary>
    public void Leave()
    {
        if (IsOver)
        {
            _battleVictoryChecker.GameEnd();
        }

        _ending.Leave();
        Play(BattlePlay.End);
    }

    /// <summary>The fight goes on in this scene, after a death, a loss, a win or a field boss. A fallen hero rises.</summary>
    public void ResetVictoryChecker()
    {
        foreach (var unit in _userList.OfType<BattleObjectHero>().Concat(Pets))
        {
            unit.EndWin();
        }

        _ending.Reset();
        _battleVictoryChecker.Reset();
        _battleRespawnManager.RespawnReset();
        if (User is null)
        {
            UserSummon(isContinueHPMP: false);
        }
    }

    /// <summary>After a loss. A hero who ran out of time begins the new try unhurt too.</summary>
    public void TryAgain()
    {
        UserSummon(isContinueHPMP: false);
        AutoStageMove.Instance.After(this, isWin: false);
    }

    /// <summary>The player's side celebrates until the fight goes on.</summary>
    public void Cheer()
    {
        foreach (var unit in _userList)
        {
            unit.Result(isWin: true);
        }

        foreach (var pet in Pets)
        {
            pet.SetWin();
        }
    }

    /// <summary>Resumes the fight after a result screen, whose sound may have paused the music.</summary>
    public void Resume()
    {
        ResetVictoryChecker();
        GamePause(false);
        SoundManager.Instance.ResumeSound();
    }

    // ---- Presentation

    public void SetDrawn(bool isDrawn) => _panelBattleZone.Enabled = _panelUI.Enabled = _crowdSpacing.Enabled = isDrawn;

    public Vector3 GetViewCenterPos() => User?.Position ?? Vector3.Zero;

    public void UserFocus()
    {
        if (Rules.CameraFollows)
        {
            _camera.Follow(User, GetEnemyList() is [{ _isBoss: true } boss] ? boss : null);
        }
    }

    public Node AddDamageLabel(
        Node template, string value, Vector3 worldPos, float centerPosY, Vector3 hitOffset, float scale, bool isOnUser) =>
        _damageLabelPool.Add(
            template, value, worldPos, centerPosY * Rules.FieldScale, hitOffset * Rules.FieldScale, scale,
            isOnUser ? null : User?.Look.WorldPosition);

    public void ScreenShaking(float time)
    {
        if (Option.GetOption(Option.OptionType.EnableScreenShaking, true))
        {
            Shaking.Add(_shaking).StartShaking(time, ShakeAmount);
        }
    }

    /// <summary>A shake with a timing of its own.</summary>
    public void ScreenShakingAni(string aniName)
    {
        if (Option.GetOption(Option.OptionType.EnableScreenShaking, true))
        {
            _battleZoneScale.Require<ClipPlayer>().Play(aniName);
        }
    }

    public void ShowDrawLine()
    {
        _drawLine = !_drawLine;
        foreach (var unit in _userList.Concat(GetEnemyList()))
        {
            unit.ShowBoxLine(_drawLine);
        }
    }

    /// <summary>Moves the battle off screen during a story. Deactivating it would stop its components and restart its effects.</summary>
    public void ScenarioActive(bool isActive)
    {
        if (isActive)
        {
            MainScene.Current?.PlayBGM();
        }
        else
        {
            SoundManager.Instance.PlayBGM(Sound.BGM___Intro_BGM);
            SoundManager.Instance.ResumeSound();
        }

        Node.Position = PopupManager.Instance.Node.Position = isActive ? Vector3.Zero : PopupBase.OffScreen;
        GlobalMenu.Instance?.Node.Position = Node.Position;
        (SceneDirector.GetCurScene()?._attachTopUI as AttachTopUI)?.ScenarioObjectActive(isActive);
    }
}
