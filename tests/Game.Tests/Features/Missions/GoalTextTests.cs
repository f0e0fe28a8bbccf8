namespace Brimoth.Game.Tests;

public sealed class GoalTextTests
{
    [Fact]
    public void Every_goal_of_the_tables_has_a_whole_description()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var goals = TableManager.Require<DesignGuideMission>()._data.Select(row => row._criteriaData)
            .Concat(TableManager.Require<DesignMissionList>()._data.Select(row => row._criteriaData))
            .Concat(TableManager.Require<DesignAchievement>()._data.Select(row => row._criteriaData))
            .Where(goal => goal._type != (int)DesignCriteria.Data.TYPE.None);

        // A missing name leaves a gap at an end or between two spaces; an unfilled place leaves its braces.
        Assert.All(goals, goal => Assert.Matches(@"^[^ {}]+( [^ {}]+)*$", TableManager.GetCriteriaDesc(goal)));
    }
}
