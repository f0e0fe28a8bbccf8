/*
 * Checks the sentences that TableManager.GetCriteriaDesc builds for goals: one test runs it over
 * three design tables, the other compares it with fixed samples. Both start a HeadlessGame before
 * they turn to the static TableManager, and dispose it at the end.
 */
namespace Brimoth.Game.Tests;

public sealed class GoalTextTests
{
    [Fact]
    public void Every_goal_of_the_tables_has_a_whole_description()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        // Goals of type None are left out, because they ask for nothing and so need no sentence.
        var goals = TableManager.Require<DesignGuideMission>()._data.Select(row => row._criteriaData)
            .Concat(TableManager.Require<DesignMissionList>()._data.Select(row => row._criteriaData))
            .Concat(TableManager.Require<DesignAchievement>()._data.Select(row => row._criteriaData))
            .Where(goal => goal._type != (int)DesignCriteria.Data.TYPE.None);

        // A missing name leaves a gap at an end or between two spaces; an unfilled place leaves its braces.
        Assert.All(goals, goal => Assert.Matches(@"^[^ {}]+( [^ {}]+)*$", TableManager.GetCriteriaDesc(goal)));
    }

    /// <summary>
    /// The rows sit on the edges of the wording: 1 gives "a skill" but 11 gives "11 skills", 1000
    /// gets a separator, and grade 3 adds "(Rare+)" where grade 1 adds nothing.
    /// </summary>
    [Theory]
    [InlineData(DesignCriteria.Data.TYPE.Skill_Count, 1, 0, "Learn a skill")]
    [InlineData(DesignCriteria.Data.TYPE.Skill_Count, 11, 0, "Learn 11 skills")]
    [InlineData(DesignCriteria.Data.TYPE.Monster_Kill, 1000, 0, "Defeat 1,000 monsters")]
    [InlineData(DesignCriteria.Data.TYPE.Skill_FameUp_Count_Target, 1, 3, "Raise a skill to fame 3")]
    [InlineData(DesignCriteria.Data.TYPE.Weapon_Grade_Count_Target, 5, 3, "Own 5 weapons (Rare+)")]
    [InlineData(DesignCriteria.Data.TYPE.Weapon_Grade_Count_Target, 1, 1, "Own a weapon")]
    [InlineData(DesignCriteria.Data.TYPE.Armor_Grade_Level_Target, 3, 1, "Raise armour to level 3")]
    [InlineData(DesignCriteria.Data.TYPE.Artifact_Search, 1, 6, "Artifact summon x1")]
    public void A_goal_names_its_count_in_singular_or_plural(DesignCriteria.Data.TYPE type, int count, int condition, string expected)
    {
        using var game = new HeadlessGame(SampleAccount.New);

        Assert.Equal(expected, TableManager.GetCriteriaDesc(new() { _type = (int)type, _value = count, _conditionList = [condition] }));
    }
}
