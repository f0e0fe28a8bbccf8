/*
 * Lists samples of the skill bar during a fight in one crowded stage. With equips both ranges of
 * skills in Prepare, waits until the battle is playing and only then runs the sample's own play,
 * since taps, drags and mana changes act on the running fight.
 */
using System.Numerics;

namespace Brimoth.Harness;

public sealed class SkillBarSamples : IScreenSamples
{
    private const int CrowdStage = 2;

    public IEnumerable<Sample> All =>
    [
        With("Auto", game =>
        {
            game.Tap("Skill/Auto");
            game.Wait(3.3f);
        }),
        With("Mixed", game =>
        {
            game.Drag("Holder0/Card/0", new Vector2(0, 40));
            game.Drag("Holder2/Card/2", new Vector2(0, 40));
            game.Wait(1);
        }),
        With("NoMana", game =>
        {
            // Mana is written straight to the field, so UpdateHP is called afterwards to bring the
            // display up to date.
            game.Battle!.User!._mp = 15;
            game.Battle.User.UpdateHP();
            game.Wait(0.5f);
        }),
        With("SecondPage", game => game.Press("SlotChange")),
    ];

    private static Sample With(string name, Action<HeadlessGame> play) => SampleBattle.Moment(name, CrowdStage, 0) with
    {
        Prepare = call =>
        {
            call.OpenWayTo(CrowdStage);
            call.EquipSkills(1, 1001, 1002, 1003, 1005, 1010, 1012);
            call.EquipSkills(6, 1007, 1008, 0, 1009);
        },
        Then = game =>
        {
            game.Until(() => game.Battle!.IsPlaying, "the fight begins");
            play(game);
        },
    };
}
