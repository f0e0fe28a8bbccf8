namespace Brimoth.Game.Tests;

/// <summary>The beginning of what "bench pace" plays.</summary>
public sealed class RobotTests
{
    [Fact]
    public void A_new_player_gets_on_in_his_first_half_hour()
    {
        using var robot = new Robot(seed: 1);
        robot.Play(TimeSpan.FromMinutes(30));

        var wins = robot.Diary.Wins;
        var run = string.Join('\n', [.. PaceReport.Stages(robot.Diary), .. PaceReport.SlowGoals(robot.Diary)]);
        Assert.True(wins.Count is >= 8 and <= 20, run);
    }
}
