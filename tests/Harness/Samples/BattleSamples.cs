/*
 * Lists moments of fights, stage by stage, and two stories. SampleBattle.Moment takes the stage
 * and the seconds into it: 0.7 for an opening, 9 for a fight under way, and 30 for the longer look
 * at the training stage.
 */
namespace Brimoth.Harness;

public sealed class BattleSamples : IScreenSamples
{
    private const float BannerSeconds = 0.7f;
    private const float FightSeconds = 9;

    /// <summary>
    /// Neither story is the tutorial's opening, so SampleStory.Of loads both from Scenario/ with
    /// changeWeapon on; that is why Prepare puts on a weapon for the first.
    /// </summary>
    public IEnumerable<Sample> All =>
    [
        SampleBattle.Moment("Conquest-Start", FirstStage, BannerSeconds),
        SampleBattle.Moment("Conquest", FirstStage, FightSeconds),
        SampleBattle.Moment("FieldBoss-Start", FieldBossStage, BannerSeconds),
        SampleBattle.Moment("Boss-Start", BossStage, BannerSeconds),
        SampleBattle.Moment("Dungeon", DungeonStage, FightSeconds),
        SampleBattle.Moment("Tower-Start", TowerStage, BannerSeconds),
        SampleBattle.Moment("Passive-Start", TrainingStage, BannerSeconds),
        SampleBattle.Moment("Passive", TrainingStage, 30),
        SampleBattle.Moment("Waves-Start", FirstWave, BannerSeconds),
        SampleBattle.Moment("Waves", FirstWave, FightSeconds),
        SampleBattle.Moment("WorldBoss-Start", WorldBossStage, BannerSeconds),
        SampleBattle.Moment("WorldBoss", WorldBossStage, FightSeconds),

        // The hero carries what the player has equipped.
        SampleStory.Of("Scenario_TreasureRoom") with
        {
            Prepare = static call => call.WearGear(DesignEquipment.Data.Slot.Weapon, 1112),
            Then = static game => game.Wait(3),
        },
        SampleStory.Of("Scenario_Finale") with { Then = static game => game.Wait(35) },
    ];
}
