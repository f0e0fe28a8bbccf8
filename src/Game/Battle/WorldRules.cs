using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>How a battle differs by the map type of its world.</summary>
public sealed record WorldRules
{
    private const float WideFieldScale = 0.6f;
    private const float WaveFigureScale = 1.35f;

    private static readonly WorldRules _plain = new();
    private static readonly WorldRules _normal = new() { PaysKills = true, BossBreak = BossBreakRule.FieldBoss };
    private static readonly WorldRules _unannounced = new() { Opening = OpeningRule.None };
    private static readonly WorldRules _scarecrow = _unannounced with { Mode = ModeKind.Scarecrow, EnemyBar = EnemyBarRule.Hidden };

    private static readonly WorldRules _duel = new()
    {
        Mode = ModeKind.Boss,
        Opening = OpeningRule.Boss,
        HeroDeath = HeroDeathRule.Loses,
        BossBreak = BossBreakRule.AnyBoss,
        EnemyBar = EnemyBarRule.Hidden,
    };

    private static readonly WorldRules _trial = _duel with { BossBreak = BossBreakRule.StageBoss, OnlyBossCounts = true };

    private static readonly Dictionary<WorldMapType, WorldRules> _table = new()
    {
        [WorldMapType.Normal] = _normal,
        [WorldMapType.Normal2] = _normal,
        [WorldMapType.Normal3] = _normal,
        [WorldMapType.Event] = _unannounced with { PaysKills = true },
        [WorldMapType.Dungeon] = _unannounced,
        [WorldMapType.Boss] = _duel,
        [WorldMapType.Promotion] = _duel,
        [WorldMapType.EventBoss] = _duel with { EnemyBar = EnemyBarRule.HiddenForBossWithGauge },
        [WorldMapType.Trial] = _trial,
        [WorldMapType.Adventure] = _trial with { Mode = ModeKind.BossIfAny, Opening = OpeningRule.BossIfAny },
        [WorldMapType.BossScarecrow] = _scarecrow,
        [WorldMapType.Scarecrow] = _scarecrow,
        [WorldMapType.Scarecrow_Custom] = _scarecrow,
        [WorldMapType.GuildBoss] = _unannounced with
        {
            Mode = ModeKind.GuildBoss,
            HeroDeath = HeroDeathRule.Loses,
            EnemyBar = EnemyBarRule.Hidden,
        },
        [WorldMapType.GuildBattle] = _unannounced with
        {
            Mode = ModeKind.GuildBattle,
            HeroDeath = HeroDeathRule.Wins,
            EnemyBar = EnemyBarRule.HiddenForBoss,
        },
        [WorldMapType.Passive] = new()
        {
            Mode = ModeKind.Passive,
            Opening = OpeningRule.Passive,
            HeroDeath = HeroDeathRule.Loses,
            EnemyBar = EnemyBarRule.HiddenForBoss,
        },
        [WorldMapType.Pattern] = new()
        {
            Mode = ModeKind.Waves,
            FieldScale = WideFieldScale,
            FigureScale = WaveFigureScale,
            CameraFollows = false,
        },
        [WorldMapType.WorldBoss] = new()
        {
            Mode = ModeKind.WorldBoss,
            Opening = OpeningRule.WorldBoss,
            HeroDeath = HeroDeathRule.Loses,
            FieldScale = WideFieldScale,
            EnemyBar = EnemyBarRule.Hidden,
            MovesAlongX = true,
        },
    };

    public enum ModeKind { None, Boss, BossIfAny, GuildBoss, GuildBattle, Scarecrow, WorldBoss, Passive, Waves }

    public enum OpeningRule { ByGoal, None, Boss, BossIfAny, WorldBoss, Passive }

    /// <summary><see cref="ByGoal"/>: the hero rises again unless the stage has a goal that is still to be met.</summary>
    public enum HeroDeathRule { ByGoal, Loses, Wins }

    /// <summary>Whose death plays the boss-break effect.</summary>
    public enum BossBreakRule { None, FieldBoss, AnyBoss, StageBoss }

    /// <summary>Which enemies carry a health bar over their heads.</summary>
    public enum EnemyBarRule { Shown, Hidden, HiddenForBoss, HiddenForBossWithGauge }

    public ModeKind Mode { get; init; }

    /// <summary>Which banner announces the fight.</summary>
    public OpeningRule Opening { get; init; }

    public HeroDeathRule HeroDeath { get; init; }

    public BossBreakRule BossBreak { get; init; }

    /// <summary>Kills drop rewards, and the fight may go on for hours.</summary>
    public bool PaysKills { get; init; }

    /// <summary>Where the stage has a boss, no other kill counts towards the goal; so the goal does not cap the spawns.</summary>
    public bool OnlyBossCounts { get; init; }

    public EnemyBarRule EnemyBar { get; init; }

    /// <summary>Everybody but the pets keeps to a lane.</summary>
    public bool MovesAlongX { get; init; }

    public float FieldScale { get; init; } = 1;

    /// <summary>Makes up for a field that is seen from afar; reach and speed stay as they are.</summary>
    public float FigureScale { get; init; } = 1;

    public bool CameraFollows { get; init; } = true;

    public static WorldRules Of(WorldMapType mapType) => _table.GetValueOrDefault(mapType, _plain);
}
