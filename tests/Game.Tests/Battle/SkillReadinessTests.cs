/*
 * Checks when a skill is ready, by asking the skill condition of a hero or a pet directly.
 * FindUseSkill does more than answer: a skill that it returns counts as used, so the number and
 * order of the calls are part of each test. The units stay disabled, which leaves the tests as the
 * ones who ask. Learn hands the hero skills made in the arena, and Play carries out one letter of
 * a script between two questions.
 */
using ActiveTiming = Brimoth.DesignSkill.Data.ActiveTiming;
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

public sealed class SkillReadinessTests : IDisposable
{
    /// <summary>
    /// The timing has to match the ActiveTiming.Immediately that the tests ask for, or the skill
    /// would not be found.
    /// </summary>
    private const string AtOnce = "activeTiming='1' coolTimeType='1' ";

    private readonly SkillArena _arena = new();

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// The script: "+" and "-" ask and expect the skill to fire or not; "h" the hero is hit, "a" and "b" he hits one or another
    /// enemy, "." a second passes, "3" and "4" he is left with 30 or 31 percent, "f" the enemies are far away.
    /// </summary>
    [Theory]
    [InlineData("coolTime='1.5'", "+-.-.+")]
    [InlineData("coolTime='1.5' coolTimeType='2'", "-..+")]
    [InlineData("activeCount='2'", "++.-")]
    [InlineData("condition='1' conditionValue='3'", "--+--+")]
    [InlineData("condition='1' conditionValue='2' coolTime='0.9'", "--.+")]
    [InlineData("condition='2' conditionValue='2'", "a-bbb+a-")]
    [InlineData("condition='3' conditionValue='2'", "h-.h+-")]
    [InlineData("condition='4' conditionValue='30'", "4-3+")]
    [InlineData("condition='5' conditionValue='31'", "4+3-")]
    [InlineData("condition='6'", "-f+")]
    [InlineData("condition='7' conditionValue='2'", ".h.-.+-")]
    [InlineData("condition='8' conditionValue='2'", "ab-b+")]
    [InlineData("condition='9' conditionValue='2'", "h.h-h+")]
    public void A_skill_fires_by_its_cool_time_and_trigger(string cells, string script)
    {
        var hero = _arena.Hero;
        // Cells that bring their own coolTimeType are not joined to AtOnce, because an attribute
        // given twice makes the row invalid XML.
        Learn(_arena.Skill(cells.Contains("coolTimeType") ? $"activeTiming='1' {cells}" : AtOnce + cells, _arena.Function(Kind.Attack)));
        // Questions are replaced by their real answers and other steps return themselves, so a
        // failure shows the place where the two strings part. With a cool time of 1.5, "+-.-.+"
        // fires at 0, is refused at 0 and at 1.02 seconds, and fires again at 2.04.
        var played = string.Concat(script.Select(step =>
            step is '+' or '-' ? hero._skillCondition.FindUseSkill(ActiveTiming.Immediately).Count > 0 ? '+' : '-' : Play(step)));
        Assert.Equal(script, played);
    }

    [Fact]
    public void What_good_health_triggers_waits_for_an_enemy_in_reach()
    {
        Learn(_arena.Skill($"{AtOnce}condition='5' conditionValue='80'", _arena.Function(Kind.Attack, cells: "attackDistance='350'")));
        // The hero now stands 700 from the nearest enemy and the skill reaches 350, so full health
        // alone must not fire it.
        Play('f');
        Assert.Empty(_arena.Hero._skillCondition.FindUseSkill(ActiveTiming.Immediately));

        _arena.Hero.Node.Position = _arena.Enemy.Position;
        Assert.Single(_arena.Hero._skillCondition.FindUseSkill(ActiveTiming.Immediately));
    }

    [Fact]
    public void Of_two_ready_skills_of_normal_timing_the_other_waits_its_turn()
    {
        var blow = _arena.Function(Kind.Attack);
        var later = _arena.Skill("coolTimeType='1' coolTime='9' priority='2'", blow);
        var sooner = _arena.Skill("coolTimeType='1' coolTime='9' priority='1'", blow);
        // They are learned in the opposite order of their priority, so the order of learning
        // cannot produce the expected answer.
        Learn(later, sooner);
        Assert.Equal([sooner._id, later._id], new[] { Next(), Next() });

        // No time passes between the two calls, so the second finds the first skill in its 9
        // seconds of cool time. Assert.Single also demands that normal timing gives one skill at a
        // time.
        int Next() => Assert.Single(_arena.Hero._skillCondition.FindUseSkill(ActiveTiming.Normal))._designSkill._id;
    }

    /// <summary>What the last frame of a round took too much belongs to the next one, and rounding errors cost no frame.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    [InlineData(14)]
    public void Skills_burns_and_the_pause_between_casts_are_as_quick_in_large_frames(int framesPerSecond)
    {
        // Ten rounds of 0.7 seconds make 7 seconds. At 15 frames per second a round is 10.5
        // frames; if the surplus were lost, each would take 11, and the 105 frames would hold 10
        // uses instead of 11.
        const int Rounds = 10;
        const float Interval = 0.7f;
        Learn(_arena.Skill($"{AtOnce}coolTime='{Interval}'", _arena.Function(Kind.Attack)));
        _arena.Cast(_arena.Hero, _arena.Enemy, Kind.Burn, $"1,{Rounds},{Interval}");
        var pause = default(Countdown);
        var (uses, pauses) = (0, 0);
        // The bound is included because the first use comes at frame 0 and the last one only after
        // the tenth round has ended.
        for (var frame = 0; frame <= MathF.Ceiling(Rounds * Interval * framesPerSecond); frame++)
        {
            uses += _arena.Hero._skillCondition.FindUseSkill(ActiveTiming.Immediately).Count;
            if (!pause.IsRunning)
            {
                pauses++;
                pause.Start(Interval);
            }

            // Battle and pause advance by the same step after both were asked, so their counts can
            // be compared.
            _arena.Game.App.Step(1f / framesPerSecond);
            pause.Run(1f / framesPerSecond);
        }

        // One use at the start and one after each round.
        Assert.Equal((Rounds + 1, Rounds + 1), (uses, pauses));
        Assert.False(_arena.Enemy.FindBuffEffect("Burn"));
    }

    /// <param name="function">What an enemy does to the hero, or to himself, that calls for the pet.</param>
    [Theory]
    [InlineData(1, 1111, true)] // a debuff
    [InlineData(2, 10052, true)] // a stun
    [InlineData(3, 10111, false)] // a buff
    [InlineData(3, 1131, false)] // a boss's trick
    [InlineData(4, 10103, false)] // a shield
    [InlineData(6, 101, true)] // a wound
    public void A_pet_waits_until_there_is_something_to_do_and_then_acts_at_once(int petId, int function, bool atHero)
    {
        // The pet must be owned before it is equipped and equipped before it is summoned.
        PetManager.Instance.SetData([new() { _designId = petId, _level = 1 }], contentsFunctionDataUpdate: true);
        EquipManager.Instance.GetLastEquip(Equip.eType.Pet)._equips = [petId];
        _arena.Battle.PetSummon();
        var pet = _arena.Battle.Pets.Single();
        // Disabled, the pet cannot use its skill by itself before the test asks.
        pet.Enabled = false;
        pet.Node.Position = _arena.Hero.Position;
        // This first question shows that the blow below, and not the mere start of the battle, is
        // what calls the pet.
        Assert.False(Acts());

        var row = TableManager.Require<DesignSkillFunction>().GetData(function)![0];
        var skill = TableManager.Require<DesignSkill>().GetData(1)!;
        // The enemy is the actor in both cases; skill 1 only carries the function, whose row is
        // passed in directly.
        SkillHit.Land(_arena.Enemy, atHero ? _arena.Hero : _arena.Enemy, [], skill, new(row, 1, 1));
        Assert.True(Acts());

        bool Acts() => pet._skillCondition.FindUseSkill(ActiveTiming.Immediately).Count > 0;
    }

    /// <summary>
    /// The hero gets the skills by id at level 1, so they must already be in the table, as those
    /// returned by SkillArena.Skill are.
    /// </summary>
    private void Learn(params DesignSkill.Data[] skills) =>
        _arena.Hero.InitPassiveSkill([.. skills.Select(skill => new Skill { _skillId = skill._id, level = 1 })]);

    /// <summary>
    /// Returns the step unchanged, so that it stands for itself in the string compared with the
    /// script.
    /// </summary>
    private char Play(char step)
    {
        switch (step)
        {
            case 'h':
                _arena.Cast(_arena.Enemy, _arena.Hero, Kind.Attack);
                break;
            case 'a' or 'b':
                // The letter gives the index: 'a' is enemy 0 and 'b' is enemy 1.
                _arena.Cast(_arena.Hero, _arena.Enemies[step - 'a'], Kind.Attack);
                break;
            case '3' or '4':
                // Of 10000 hit points these are 30.99 and 31 percent. The first still satisfies a
                // limit of 30, so the triggers go by whole percents, rounded down.
                _arena.Hero._hp = step == '3' ? 3099 : 3100;
                break;
            case 'f':
                _arena.Hero.Node.Position = new(-600, 0, 0);
                break;
            default:
                // A little more than a second, so that rounding over the frames cannot leave a
                // limit of whole seconds just unreached. Any letter not listed above also ends up
                // here.
                _arena.Game.Wait(1.02f);
                break;
        }

        return step;
    }
}
