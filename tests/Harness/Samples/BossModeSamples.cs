/*
 * Shows boss, scarecrow and guild boss fights after twelve seconds, and the scarecrow fight once
 * more as the player presses the exit.
 */
namespace Brimoth.Harness;

public sealed class BossModeSamples : IScreenSamples
{
    private const float FightSeconds = 12;

    public IEnumerable<Sample> All =>
    [
        SampleBattle.Moment("Boss", BossStage + 1, FightSeconds),
        SampleBattle.Moment("Scarecrow", ScarecrowStage, FightSeconds),
        SampleBattle.Moment("Scarecrow-Leaving", ScarecrowStage, FightSeconds) with
        {
            Then = static game =>
            {
                // Setting Then replaces any that Moment has set, so the wait is spelled out here.
                game.Wait(FightSeconds);
                game.Press("BattleExitBtn");
            },
        },
        SampleBattle.Moment("GuildBoss", GuildBossStage, FightSeconds),
    ];
}
