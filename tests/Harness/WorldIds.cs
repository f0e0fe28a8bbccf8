/*
 * Names the numbers of worlds and stages as compile-time constants, so that they can also stand in
 * attributes such as InlineData.
 */
namespace Brimoth.Harness;

/// <summary>The worlds and stages that tests and samples name. Imported everywhere.</summary>
public static class WorldIds
{
    public const int BossWorld = 31;
    public const int ScarecrowWorld = 51;
    public const int TrialTowerWorld = 81;
    public const int FireTrialWorld = 91;
    public const int IceTrialWorld = 92;
    public const int WindTrialWorld = 94;
    public const int PromotionWorld = 101;
    public const int DungeonWorld = 131;
    public const int WorldBossWorld = 141;
    public const int TrainingWorld = 151;
    public const int PatternWorld = 161;
    public const int TowerWorld = 201;
    public const int FrostSpireWorld = 202;
    public const int EmberKeepWorld = 203;
    public const int AdventureWorld = 211;
    public const int IcicleKeepWorld = 214;
    public const int FestivalWorld = 301;
    public const int FestivalTowerWorld = 302;
    public const int FestivalBossWorld = 303;
    public const int FestivalScarecrowWorld = 304;
    public const int LeagueWorld = 401;
    public const int GuildBossWorld = 999;

    // Of the first normal world
    public const int FirstStage = 1;
    public const int FieldBossStage = 3;

    // Of the second
    public const int TownStage = 8;

    // Of the eighth
    public const int LastStage = 66;

    // The first stages of other worlds
    public const int BossStage = 3101;
    /// <summary>
    /// The number is that of the world times 100, plus 1: ScarecrowWorld, 51, gives 5101, and
    /// LeagueWorld, 401, gives 40101. Change a world and its stage together.
    /// </summary>
    public const int ScarecrowStage = 5101;
    public const int DungeonStage = 13101;
    public const int WorldBossStage = 14101;
    public const int TrainingStage = 15101;
    /// <summary>
    /// 161 times 100, plus 1: the first stage of PatternWorld, though the names differ.
    /// </summary>
    public const int FirstWave = 16101;
    public const int TowerStage = 20101;
    public const int AdventureStage = 21101;
    public const int FestivalStage = 30101;
    /// <summary>
    /// By the same sum this belongs to a world 305, which has no constant above;
    /// FestivalScarecrowWorld, 304, would give 30401.
    /// </summary>
    public const int MaskedScarecrowStage = 30501;
    public const int LeagueStage = 40101;
    public const int GuildBossStage = 99901;
}
