namespace Brimoth.Game.Tests;

/// <summary>The beginning of what "bench pace" plays.</summary>
public sealed class RobotTests
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(10);

    [Fact]
    public void A_new_player_wins_at_once_and_the_guide_leads_him_through_his_first_half_hour()
    {
        using var robot = new Robot(seed: 1);
        robot.Play(TimeSpan.FromMinutes(30));

        var (wins, goals) = (robot.Diary.Wins, robot.Diary.Goals);
        var run = string.Join('\n', [.. PaceReport.Stages(robot.Diary), .. PaceReport.SlowGoals(robot.Diary)]);
        Assert.True(wins.Count is >= 9 and <= 16 && wins[0].Played < TimeSpan.FromMinutes(1), run);
        Assert.True(goals.Count >= 30 && goals.TrueForAll(goal => goal.Duration < LongestWait), run);
    }
}
