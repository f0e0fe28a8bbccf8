/*
 * Makes one sample for each id from 1001 to 1012. Prepare opens the way to the stage and equips
 * the skill; Cast then waits for the hero to use it.
 */
namespace Brimoth.Harness;

/// <summary>Each active skill as it strikes in a real fight, on meadow, snow and lava in turn.</summary>
public sealed class CastSamples : IScreenSamples
{
    private const int FirstSkill = 1001;
    private const int ActiveSkills = 12;
    private const float StrikeSeconds = 0.5f;
    private static readonly int[] Stages = [1, 19, 25];

    public IEnumerable<Sample> All => Enumerable.Range(FirstSkill, ActiveSkills).Select(skillId =>
        SampleBattle.Moment($"Skill-{skillId}", StageOf(skillId), 0) with
        {
            Prepare = call =>
            {
                call.OpenWayTo(StageOf(skillId));
                call.EquipSkills(slot: 1, skillId);
            },
            Then = game => Cast(game, skillId),
        });

    /// <summary>
    /// The remainder spreads the skills over the stages: 1001 leaves 2 and gets stage 25, 1002 gets
    /// stage 1, 1003 gets stage 19.
    /// </summary>
    private static int StageOf(int skillId) => Stages[skillId % Stages.Length];

    private static void Cast(HeadlessGame game, int skillId)
    {
        var battle = game.Battle!;
        game.Until(() => battle.IsPlaying, "the fight begins");
        // Arm sets the skill to automatic, so no press is needed; the endless mana and hit points
        // keep him able to cast.
        battle.Arm(skillId);
        var hero = battle.User!;
        hero.MakeImmortal();

        // Particles move only while they are drawn.
        game.App.Draws = true;
        game.Until(() => hero._characterResBase.GetCurrentAnimation() is "attack2" or "attack3" or "victory", $"skill {skillId} is cast");
        game.Wait(StrikeSeconds);
    }
}
