namespace Brimoth.Harness;

public sealed class BossModeSamples : IScreenSamples
{
    private const float FightSeconds = 12;

    public IEnumerable<Sample> All =>
    [
        SampleBattle.Moment("Boss", 3102, FightSeconds),
        SampleBattle.Moment("Scarecrow", 5101, FightSeconds),
        SampleBattle.Moment("GuildBoss", 99901, FightSeconds),
    ];
}
