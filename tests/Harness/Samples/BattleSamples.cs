namespace Brimoth.Harness;

public sealed class BattleSamples : IScreenSamples
{
    private const float BannerSeconds = 0.7f;
    private const float FightSeconds = 9;

    public IEnumerable<Sample> All =>
    [
        SampleBattle.Moment("Conquest-Start", 1, BannerSeconds),
        SampleBattle.Moment("Conquest", 1, FightSeconds),
        SampleBattle.Moment("FieldBoss-Start", 3, BannerSeconds),
        SampleBattle.Moment("Boss-Start", 3101, BannerSeconds),
        SampleBattle.Moment("Dungeon", 13101, FightSeconds),
        SampleBattle.Moment("Tower-Start", 20101, BannerSeconds),
        SampleBattle.Moment("Passive-Start", 15101, BannerSeconds),
        SampleBattle.Moment("Passive", 15101, 30),
        SampleBattle.Moment("Waves-Start", 16101, BannerSeconds),
        SampleBattle.Moment("Waves", 16101, FightSeconds),
        SampleBattle.Moment("WorldBoss-Start", 14101, BannerSeconds),
        SampleBattle.Moment("WorldBoss", 14101, FightSeconds),

        // The hero carries what the player has equipped.
        SampleStory.Of("Scenario_TreasureRoom") with
        {
            Prepare = static call => call.WearGear(DesignEquipment.Data.Slot.Weapon, 1112),
            Then = static game => game.Wait(3),
        },
        SampleStory.Of("Scenario_Finale") with { Then = static game => game.Wait(35) },
    ];
}
