using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>How the kinds of world differ: the fight itself, what it pays, and how its end is reported, ranked and shown.</summary>
public sealed record WorldRules
{
    private const float WideFieldScale = 0.6f;
    private const float WaveFigureScale = 1.35f;

    private static readonly WorldRules _plain = new();
    private static readonly WorldRules _normal = new() { PaysKills = true, ShowsMoney = true, BossBreak = BossBreakRule.FieldBoss };

    private static readonly WorldRules _tower = new()
    {
        Music = Sound.BGM___TowerStage_BGM,
        DropBonus = FunctionType.tower_drop_count,
        Ranking = RankingRule.Floor,
    };

    private static readonly WorldRules _scarecrow = new()
    {
        Mode = ModeKind.Scarecrow,
        Opening = OpeningRule.None,
        Damage = DamageRule.OnlyScores,
        EnemyBar = EnemyBarRule.Hidden,
        Music = Sound.BGM___GuildBoss_BGM,
        Report = ReportRule.Scarecrow,
    };

    private static readonly WorldRules _duel = new()
    {
        Mode = ModeKind.Boss,
        Opening = OpeningRule.Boss,
        Damage = DamageRule.GoalScores,
        HeroDeath = HeroDeathRule.Loses,
        BossBreak = BossBreakRule.AnyBoss,
        EnemyBar = EnemyBarRule.Hidden,
        Music = Sound.BGM___Boss_BGM,
        Report = ReportRule.Fight,
    };

    private static readonly WorldRules _boss = _duel with
    {
        DropBonus = FunctionType.boss_drop_count,
        Report = ReportRule.Boss,
        Ranking = RankingRule.Boss,
    };

    private static readonly WorldRules _trial = _duel with
    {
        BossBreak = BossBreakRule.StageBoss,
        OnlyBossCounts = true,
        Music = Sound.BGM___GuildBoss_BGM,
        Report = ReportRule.Trial,
    };

    private static readonly Dictionary<WorldMapType, WorldRules> _table = new()
    {
        [WorldMapType.Normal] = _normal,
        [WorldMapType.Normal2] = _normal,
        [WorldMapType.Normal3] = _normal,
        [WorldMapType.Event] = new() { Opening = OpeningRule.None, PaysKills = true, EndsByTime = false, ShowsMoney = true },
        [WorldMapType.Tower] = _tower,
        [WorldMapType.EventTower] = _tower,
        [WorldMapType.TrialTower] = new()
        {
            Music = Sound.BGM___TowerStage_BGM,
            ShowsMoney = true,
            Report = ReportRule.TrialTower,
        },
        [WorldMapType.Dungeon] = new()
        {
            Opening = OpeningRule.None,
            PaysByClaim = true,
            Music = Sound.BGM___TowerStage_BGM,
            ShowsFloor = true,
            Report = ReportRule.Fight,
            Result = ResultRule.Dungeon,
        },
        [WorldMapType.Boss] = _boss,
        [WorldMapType.EventBoss] = _boss with { EnemyBar = EnemyBarRule.HiddenForBossWithGauge },
        [WorldMapType.Promotion] = _duel,
        [WorldMapType.Trial] = _trial,
        [WorldMapType.Adventure] = _trial with
        {
            Mode = ModeKind.BossIfAny,
            Opening = OpeningRule.BossIfAny,
            Report = ReportRule.Fight,
        },
        [WorldMapType.BossScarecrow] = _scarecrow,
        [WorldMapType.Scarecrow] = _scarecrow,
        [WorldMapType.Scarecrow_Custom] = _scarecrow,
        [WorldMapType.GuildBoss] = new()
        {
            Mode = ModeKind.GuildBoss,
            Opening = OpeningRule.None,
            Damage = DamageRule.OnlyScores,
            HeroDeath = HeroDeathRule.Loses,
            EnemyBar = EnemyBarRule.Hidden,
            Music = Sound.BGM___GuildBoss_BGM,
            Report = ReportRule.GuildBoss,
            Result = ResultRule.Guild,
        },
        [WorldMapType.GuildBattle] = new()
        {
            Mode = ModeKind.GuildBattle,
            Opening = OpeningRule.None,
            Damage = DamageRule.GoalScoresBossHeals,
            HeroDeath = HeroDeathRule.Wins,
            EnemyBar = EnemyBarRule.HiddenForBoss,
            Music = Sound.BGM___GuildBoss_BGM,
            Report = ReportRule.Fight,
            Result = ResultRule.Guild,
        },
        [WorldMapType.Passive] = new()
        {
            Mode = ModeKind.Passive,
            Opening = OpeningRule.Passive,
            Damage = DamageRule.BossScoresAndHeals,
            HeroDeath = HeroDeathRule.Loses,
            EnemyBar = EnemyBarRule.HiddenForBoss,
            Music = Sound.BGM___Boss_BGM,
            Report = ReportRule.Fight,
        },
        [WorldMapType.Pattern] = new()
        {
            Mode = ModeKind.Waves,
            PaysByClaim = true,
            FieldScale = WideFieldScale,
            FigureScale = WaveFigureScale,
            CameraFollows = false,
            Music = Sound.BGM___PatternStage_BGM,
            Report = ReportRule.Fight,
        },
        [WorldMapType.WorldBoss] = new()
        {
            Mode = ModeKind.WorldBoss,
            Opening = OpeningRule.WorldBoss,
            Damage = DamageRule.OnlyScores,
            HeroDeath = HeroDeathRule.Loses,
            PaysByClaim = true,
            FieldScale = WideFieldScale,
            EnemyBar = EnemyBarRule.Hidden,
            MovesAlongX = true,
            Music = Sound.BGM___WorldBoss_BGM,
            Report = ReportRule.Fight,
            Ranking = RankingRule.WorldBoss,
            Result = ResultRule.WorldBoss,
        },
    };

    public enum ModeKind { None, Boss, BossIfAny, GuildBoss, GuildBattle, Scarecrow, WorldBoss, Passive, Waves }

    public enum OpeningRule { ByGoal, None, Boss, BossIfAny, WorldBoss, Passive }

    /// <summary>Whose hits count for the score, and who is back at full hit points after each.</summary>
    public enum DamageRule { Plain, OnlyScores, GoalScores, GoalScoresBossHeals, BossScoresAndHeals }

    /// <summary><see cref="ByGoal"/>: the hero rises again unless the stage has a goal that is still to be met.</summary>
    public enum HeroDeathRule { ByGoal, Loses, Wins }

    /// <summary>Whose death plays the boss-break effect.</summary>
    public enum BossBreakRule { None, FieldBoss, AnyBoss, StageBoss }

    /// <summary>Which enemies carry a health bar over their heads.</summary>
    public enum EnemyBarRule { Shown, Hidden, HiddenForBoss, HiddenForBossWithGauge }

    /// <summary>The call that tells how a fight has ended. <see cref="Fight"/> is that of the kinds without one of their own.</summary>
    public enum ReportRule { Stage, Boss, GuildBoss, Scarecrow, Trial, TrialTower, Fight }

    /// <summary>What the players of a world are ranked by: the highest floor, the score at a stage, or the score alone.</summary>
    public enum RankingRule { None, Floor, Boss, WorldBoss }

    /// <summary>The result screens that fit one kind of world only.</summary>
    public enum ResultRule { Plain, Guild, Dungeon, WorldBoss }

    // ---- The fight

    public ModeKind Mode { get; init; }

    /// <summary>Which banner announces the fight.</summary>
    public OpeningRule Opening { get; init; }

    /// <summary>Where the damage to an enemy goes.</summary>
    public DamageRule Damage { get; init; }

    public HeroDeathRule HeroDeath { get; init; }

    public BossBreakRule BossBreak { get; init; }

    /// <summary>Without this, the time limit only says how often to look whether the world is still open.</summary>
    public bool EndsByTime { get; init; } = true;

    /// <summary>Where the stage has a boss, no other kill counts towards the goal; so the goal does not cap the spawns.</summary>
    public bool OnlyBossCounts { get; init; }

    public EnemyBarRule EnemyBar { get; init; }

    /// <summary>Everybody but the pets keeps to a lane.</summary>
    public bool MovesAlongX { get; init; }

    public float FieldScale { get; init; } = 1;

    /// <summary>Makes up for a field that is seen from afar; reach and speed stay as they are.</summary>
    public float FigureScale { get; init; } = 1;

    public bool CameraFollows { get; init; } = true;

    // ---- What it pays

    /// <summary>Kills drop rewards, and the fight may go on for hours.</summary>
    public bool PaysKills { get; init; }

    /// <summary>The fights are free and pay nothing; tickets claim what the furthest stage pays.</summary>
    public bool PaysByClaim { get; init; }

    /// <summary>The player's bonus that raises what a win pays; null for none.</summary>
    public FunctionType? DropBonus { get; init; }

    // ---- Around the fight

    public Sound Music { get; init; } = Sound.BGM___Normal_BGM;

    /// <summary>The currencies stay in view.</summary>
    public bool ShowsMoney { get; init; }

    /// <summary>The time and the monsters left stand on a panel that names the floor.</summary>
    public bool ShowsFloor { get; init; }

    public ReportRule Report { get; init; }

    public RankingRule Ranking { get; init; }

    public ResultRule Result { get; init; }

    /// <summary>The damage ranks or pays the player, unless the fight is left.</summary>
    public bool CountsDamage => Damage is DamageRule.OnlyScores or DamageRule.GoalScoresBossHeals || Ranking == RankingRule.Boss;

    public bool IsTrial => Report is ReportRule.Trial or ReportRule.TrialTower;

    public static WorldRules Of(WorldMapType mapType) => _table.GetValueOrDefault(mapType, _plain);
}
