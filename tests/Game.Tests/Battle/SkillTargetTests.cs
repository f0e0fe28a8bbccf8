/*
 * Checks whom a skill's functions choose from a row of four enemies. Find builds a skill from
 * function ids, lets the hero search, and turns the records into a short text that the tests
 * compare. The list of records is shared by the searches of one test, so a record that is needed
 * later has to be taken out and retained before the next search.
 */
using Kind = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth.Game.Tests;

public sealed class SkillTargetTests : IDisposable
{
    private readonly SkillArena _arena = new();
    private readonly List<SkillTarget.SkillTargetData> _found = [];

    /// <summary>Four enemies are left, at 100, 200, 300 and 400.</summary>
    public SkillTargetTests() => _arena.Enemies.Skip(4).ToList().ForEach(enemy => enemy.Kill());

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void Targets_follow_reach_order_and_count()
    {
        // The maximum stays 10000 except for enemy 1 below, who is then at 100 percent with the
        // fewest hit points. That separates ordering by amount (1 3 0 2) from ordering by share (1
        // 2 0 3).
        foreach (var (enemy, hp) in _arena.Enemies.Zip([900, 300, 5000, 600]))
        {
            enemy._hp = hp;
        }

        _arena.Enemies[1]._hpMax = 300;
        // Rounded up, this distance just reaches enemy 1, and 2 less surely falls short of him.
        var gapOfSecond = MathF.Ceiling(Reach.Gap(_arena.Hero.Position, _arena.Enemies[1]));
        // With attackDistanceType 1 the hero's own reach is added, so the sum is 100 more than the
        // second gap and takes in enemy 2.
        var beyondOwnReach = gapOfSecond - _arena.Hero.GetAttackDistance() + 100;
        (string Cells, string Chosen)[] cases =
        [
            ("targetCount='2'", "0 1"),
            ("targetCount='0'", ""),
            ("targetCount='2' targetPriorityValue='0'", "3 2"),
            ($"targetCount='9' attackDistance='{gapOfSecond}'", "0 1"),
            ($"targetCount='9' attackDistance='{gapOfSecond - 2}'", "0"),
            ($"targetCount='9' attackDistance='{beyondOwnReach}' attackDistanceType='1'", "0 1 2"),
            ("targetCount='9' targetPriorityType='1'", "1 3 0 2"),
            ("targetCount='9' targetPriorityType='2' targetPriorityValue='2'", "1 2 0 3"),
            ("targetPriorityType='4'", "1"),
            ("targetTeam='3' targetCount='2' attackDistance='1'", "H"),
            ("targetTeam='3' targetPriorityType='9' targetPriorityValue='2'", "H"),
            ("targetFilterType='1' targetFilterValue='77'", ""),
            ("targetFilterType='1,0' targetFilterValue='77,0'", "0"),
        ];
        Assert.All(cases, c => Assert.Equal(c.Chosen, Find(_arena.Function(Kind.Attack, cells: c.Cells))));
    }

    [Fact]
    public void A_unit_lies_in_one_splash_at_most_and_a_group_shares_its_targets()
    {
        // One design for all, so that only their places decide who lies in a splash.
        var ground = _arena.Enemy._designCharacter;
        _arena.Enemies.ForEach(enemy => enemy._designCharacter = ground);
        // With a range of 215, target 0 at 100 takes enemy 2 at 300, and target 1 at 200 takes
        // enemy 3 at 400. Enemy 2 is near target 1 as well but is not listed twice. The second
        // function asks for the farthest yet repeats its group's targets; the third has no group
        // and gets enemy 3.
        Assert.Equal("0(2) 1(3) | 0(2) 1(3) | 3", Find(
            _arena.Function(Kind.Attack, cells: "targetCount='2' range='215' targetGroup='1'"),
            _arena.Function(Kind.Stun, cells: "targetPriorityValue='2' targetGroup='1'"),
            _arena.Function(Kind.Stun, cells: "targetPriorityValue='2'")));
    }

    [Fact]
    public void The_state_of_a_unit_decides_which_functions_choose_it()
    {
        // Enemy 0 is frozen, 1 and 3 are shielded, and 2 is left plain. An attack ignores both
        // states, a stun passes over the frozen one, a shield passes over 0 and 1, and the
        // removers take only those who have something to remove.
        _arena.Enemies[0].Freeze(5);
        _arena.Enemies[1].ShieldHP(10);
        _arena.Enemies[3].ShieldHP(10);
        Assert.Equal("0", Find(_arena.Function(Kind.Attack)));
        Assert.Equal("1", Find(_arena.Function(Kind.Stun)));
        Assert.Equal("2", Find(_arena.Function(Kind.Shield_HP)));
        Assert.Equal("0", Find(_arena.Function(Kind.Freeze_Remover, cells: "targetCount='9'")));
        // Sorted, because the order of the two is not what is checked here.
        Assert.Equal(["1", "3"], Find(_arena.Function(Kind.Shield_HP_Remover, cells: "targetCount='9'")).Split(' ').Order());
    }

    [Fact]
    public void A_retained_record_outlives_pauses_and_later_searches()
    {
        Find(_arena.Function(Kind.Attack));
        var pending = _found[0];
        pending.Retain();
        _arena.Game.Wait(6);
        var farthest = _arena.Function(Kind.Attack, cells: "targetPriorityValue='2'");
        Find(farthest);
        // Both searches choose enemy 3, so a retained record that was used again would no longer
        // hold the first enemy.
        Find(farthest);
        Assert.Same(_arena.Enemy, Assert.Single(pending._targetList)._target);
    }

    /// <summary>The functions' targets, as "target(splash)" by their places in the row.</summary>
    private string Find(params int[] functions)
    {
        // The search fills _found anew. Functions are parted by bars and targets by spaces, and a
        // function without targets leaves an empty text.
        _arena.Hero.FindTarget(_found, _arena.Skill("", functions), 1, 1);
        return string.Join(" | ", _found.Select(record => string.Join(' ', record._targetList.Select(Describe))));
    }

    private string Describe(SkillTarget.Target target) =>
        Name(target._target) + (target._rangeList.Count > 0 ? $"({string.Join(' ', target._rangeList.Select(Name))})" : "");

    /// <summary>
    /// The arena's list keeps the killed enemies, so the numbers stay the places at the start.
    /// </summary>
    private string Name(BattleObjectBase unit) => unit == _arena.Hero ? "H" : $"{_arena.Enemies.IndexOf((BattleObjectHero)unit)}";
}
