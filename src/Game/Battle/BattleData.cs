namespace Brimoth;

/// <summary>The hub of a running battle: its state, its rows and its field. Every unit and component of the battle knows it.</summary>
public sealed class BattleData : Component
{
    public DesignWorld.Data _designWorld = null!;
    public DesignStage.Data _designStage = null!;
    public Node _battleZoneScale = null!;
    public Node _battleZoneRoot = null!;
    public Node _battleZoneEffectRoot = null!;
    public Node _screenEffectRoot = null!;
    public UIWidget _renderTarget = null!;
    public BattleDPad? _battleDPad;
    public BattleCalcPosition _battleCalcPosition = null!;

    public enum BattlePlay
    {
        Pause = 0,
        Play = 1,
        WaitNetwork = 2,
        End = 3,
    }

    public static bool _drawLine { get; private set; }

    public BattlePlay _battlePlay { get; private set; }

    public bool IsPlaying => _battlePlay == BattlePlay.Play;

    public WorldRules Rules => WorldRules.Of(_designWorld._worldMapType);

    // TODO(BattleData): the full hub replaces these.
    public BattleCalcData _battleCalcData = null!;
    public readonly List<BattleObjectBase> _userList = [];

    public List<BattleObjectBase> GetEnemyList() => [];

    public int GetNearEnemy() => 0;

    public readonly EffectPool _effectPool = new();
    public BattleThrowManager _throwManager = null!;

    public System.Numerics.Vector3 GetViewCenterPos() => default;
    public void ScreenShaking(float time) { }
    public void ScreenShakingAni(string name) { }
    public void UserFocus() { }
    public void GameEndPrev(bool isWin) { }
    public void ClearCancelAttackSchedule() { }
    public void CancelAttackSchedule() { }
    public void AddBossHP(BattleObjectHero boss) { }
    public void RemoveHero(bool isUser, BattleObjectBase unit) { }
    public void AddDamageLabel(Node template, string value, System.Numerics.Vector3 worldPos, float centerPosY, System.Numerics.Vector3 hitOffset, float scale) { }

    public void AddBossDamage(double damage) { }

    public void AddCancelAttackSchedule(BattleObjectBase target) { }

    public void EnemyCounterattack(BattleObjectBase target, int respawnIndex) { }

    public BattleObjectHero UserSkillSummon(BattleObjectHero hero, System.Numerics.Vector3 position, float summonTime, bool isShadowUser) => hero;
}
